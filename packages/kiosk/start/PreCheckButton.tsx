/*
 * Offers a list item with a looping scanner animation that opens the QR scanner for the pre-check.
 * It keeps no state, and the size class affects nothing but the badge.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Animation } from '~/kit/animation/Animation';
import { KitBadge, KitListItem } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius } from '~/kit/tokens';

import { Routes } from '../navigation/Routes';
import smallQrScanner from './smallQrScanner.json';

/** The way in for people who have chosen their sessions in the app. */
export function PreCheckButton() {
  const { t } = useTranslation('check-in');
  const { push } = useRouter();
  // Relies on the size classes being ordered by size. Below `M` the badge is left out, so the
  // title and subtitle keep the width.
  const hasRoom = useSizeClass().sizeClassV2 >= SizeClassV2.M;
  return (
    <KitListItem
      ImageComponent={<Animation source={smallQrScanner} autoPlay loop style={styles.picture} />}
      title={t('titleScanQRCode')}
      titleFontSize={20}
      titleColor={KitColors.N1000}
      isTitleBold
      subtitle={t('subtitleInMobileApp')}
      subtitleFontSize={18}
      rightIcon=""
      rightElement={hasRoom && <KitBadge color="blue" size="l" text={t('new')} />}
      minHeight={88}
      fullBorder
      fullBorderStyle={styles.corners}
      setContentMargin
      onPress={() => push(Routes.precheckQrScanner)}
      style={styles.button}
    />
  );
}

/**
 * The item and its border are styled separately, so both need the same radius. The width of 48%
 * leaves room for a second item in the row.
 */
const styles = StyleSheet.create({
  button: { width: '48%', borderRadius: KitRadius.l, backgroundColor: KitColors.N0 },
  corners: { borderRadius: KitRadius.l },
  picture: { width: 24, height: 24 },
});

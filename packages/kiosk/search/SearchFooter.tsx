/*
 * Offers sign-up to newcomers in one of two layouts. With the pre-check feature on and a public
 * event, two cards stand side by side, one for pre-check and one for sign-up. Otherwise a single
 * line with an underlined link remains. Both layouts start the same sign-up, without an address or
 * number to fill in.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';
import { KitListItem, KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { useCheckInContext } from '../CheckInContext';
import { KioskTouchable } from '../inputs/KioskTouchable';
import { PreCheckButton } from '../start/PreCheckButton';
import { useSignUp } from './useSignUp';

/** The ways in for people who needn't search: new ones, and those with a pass. */
export function SearchFooter() {
  const { t } = useTranslation('check-in');
  const { event } = useCheckInContext();
  const { isEnabled: hasPreCheck } = useFeatureFlag(UNLEASH_TOGGLES.CHECKIN_PRECHECK);
  // The buttons call this inside an arrow function; passed directly, it would take the press event
  // for the contact details.
  const signUp = useSignUp();

  // Both conditions must hold. Without a chosen event the visibility is undefined, so the plain
  // line appears even if the feature is on.
  if (hasPreCheck && event?.visibility === 'public') {
    return (
      <View style={styles.cards}>
        <PreCheckButton />
        <KitListItem
          ImageComponent={<KitText fontSize={22}>👋</KitText>}
          title={t('textNewHere')}
          titleFontSize={20}
          isTitleBold
          subtitle={t('textSignUpAndCheckIn')}
          subtitleFontSize={18}
          minHeight={88}
          fullBorder
          fullBorderStyle={styles.corners}
          setContentMargin
          showRightIconOnAndroid
          onPress={() => signUp()}
          style={styles.card}
        />
      </View>
    );
  }
  return (
    <View style={styles.line}>
      <KitText bold black fontSize={20}>
        👋 {t('textNewHere')}
      </KitText>
      <KioskTouchable onPress={() => signUp()}>
        <KitText bold black fontSize={20} style={styles.link}>
          {t('textSignUpAndCheckIn')}
        </KitText>
      </KioskTouchable>
    </View>
  );
}

/**
 * A card of 48% and the gap of 2% leave half of the row for the other card.
 */
const styles = StyleSheet.create({
  cards: { flexDirection: 'row', justifyContent: 'center', gap: '2%', paddingBottom: KitSpacing.l },
  card: { width: '48%', borderRadius: KitRadius.l, backgroundColor: KitColors.N0 },
  corners: { borderRadius: KitRadius.l },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.s,
    borderTopWidth: 1,
    borderTopColor: KitColors.N100,
  },
  link: { textDecorationLine: 'underline' },
});

/*
 * Draws a small button that goes back one page, floating in the top left corner of its container.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { useRouter } from '~/kit/navigation/useRouter';
import { KitSpacing } from '~/kit/tokens';

import { KioskButton } from '../../inputs/KioskButton';

/** For the pages about printers, which have no header. */
export function KioskBackButton() {
  const { t } = useTranslation('check-in');
  return (
    <KioskButton
      small
      secondary
      icon="back-ios"
      aria-label={t('buttonTitleGoBack')}
      onPress={useRouter().back}
      style={styles.button}
    />
  );
}

/**
 * The absolute position takes no room in the layout, and the zIndex keeps the button above
 * siblings that are drawn after it, such as the scroll view in ConnectAPrinter.
 */
const styles = StyleSheet.create({
  button: { position: 'absolute', zIndex: 1, top: KitSpacing.xl, left: KitSpacing.xl },
});

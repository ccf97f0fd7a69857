import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitShadow } from '~/kit/tokens';

interface ScrollButtonsProps {
  /** Whether the user has scrolled far back. */
  isFar: boolean;
  scrollToEnd(): void;
}

/** The distance to the newest message from which on the button shows, in points. */
export const farOffset = 700;

/** Leads phone users back from older messages to the newest one. */
export function ScrollButtons({ isFar, scrollToEnd }: ScrollButtonsProps) {
  const { t } = useTranslation('messaging');
  return hostPlatform !== 'web' && isFar ? (
    <KitTouchableIcon
      name="arrow-down-android"
      size={22}
      buttonSize={45}
      color={KitColors.brand}
      aria-label={t('newestMessages')}
      onPress={scrollToEnd}
      style={[styles.button, KitShadow.l]}
    />
  ) : null;
}

const styles = StyleSheet.create({ button: { backgroundColor: KitColors.N0 } });

/*
 * Draws a round button of 56 points that plays a light haptic and then runs the caller's
 * `onPress`. When disabled, it hands no handler to the touchable, so neither happens. The
 * touchable carries Android's elevation, while the inner view has the colour and the iOS shadow.
 */
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { KitColors } from '../tokens';
import { playHaptic } from '../touch/haptics';
import { KitTouchable } from '../touch/KitTouchable';

interface KitFloatingButtonProps {
  icon?: IconName;
  onPress?(): void;
  disabled?: boolean;
  /**
   * Applied last to the inner view, so it can override the background, the size and the disabled
   * opacity.
   */
  customStyle?: StyleProp<ViewStyle>;
  /** Label for screen readers. Default: the icon's name. */
  'aria-label'?: string;
}

/** The round button that floats over a lower corner of a screen. */
export function KitFloatingButton(props: KitFloatingButtonProps) {
  const { icon, onPress, disabled, customStyle, ...ariaProps } = props;
  // An enabled button without `onPress` still plays the haptic.
  function press() {
    playHaptic('light');
    onPress?.();
  }
  return (
    <KitTouchable
      {...ariaProps}
      role="button"
      onPress={disabled ? undefined : press}
      underlayColor={Platform.OS === 'android' ? '' : KitColors.N1000}
      borderRadius={28}
      touchableStyle={styles.raised}
      style={styles.round}>
      <View style={[styles.round, styles.body, disabled && styles.disabled, customStyle]}>
        <KitIcon name={icon} size={20} color={KitColors.N0} />
      </View>
    </KitTouchable>
  );
}

/**
 * The radius 28 is half of 56, which makes the circle. A new size needs a new radius here and on
 * the touchable.
 */
const styles = StyleSheet.create({
  round: { width: 56, height: 56, borderRadius: 28 },
  // Android draws a shadow only for views with a background
  raised: { elevation: 3, backgroundColor: KitColors.N0 },
  body: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.brand,
    ...Platform.select({
      ios: {
        shadowColor: 'rgba(0, 0, 0, 0.35)',
        shadowOffset: { width: 0, height: 5 },
        shadowOpacity: 1,
        shadowRadius: 5,
      },
    }),
  },
  disabled: { opacity: 0.8 },
});

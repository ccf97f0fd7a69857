/*
 * A touchable with centred content that takes its highlight from the colour scheme, and that fades
 * its content and drops its press handler when disabled.
 */
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';
import { KitTouchable, type KitTouchableProps } from '~/kit/touch/KitTouchable';

interface RoundButtonProps extends Pick<KitTouchableProps, 'onPress' | 'aria-label'> {
  /** Width and height. */
  buttonSize?: number;
  /**
   * The handler is then withheld altogether, while an enabled button without one gets an empty
   * function.
   */
  disabled?: boolean;
  children?: ReactNode;
}

export function RoundButton({
  buttonSize = 56,
  disabled = false,
  onPress = () => {},
  children,
  ...access
}: RoundButtonProps) {
  const { colorForScheme } = useThemeContext();
  const highlight = colorForScheme({ light: KitColors.N200, dark: KitColors.N900 });
  return (
    <KitTouchable
      {...access}
      role="button"
      onPress={disabled ? undefined : onPress}
      underlayColor={Platform.OS === 'android' ? undefined : highlight}
      borderRadius={radius}
      style={[styles.button, { width: buttonSize, height: buttonSize }]}>
      <View style={disabled && styles.disabled}>{children}</View>
    </KitTouchable>
  );
}

/**
 * Half of the default size of 56, which makes a circle. A larger button, say 80, gets rounded
 * corners instead, unless this grows too.
 */
const radius = 28;

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', borderRadius: radius },
  disabled: { opacity: 0.8 },
});

import type { ReactElement } from 'react';
import { type LayoutChangeEvent, Platform, StyleSheet, View } from 'react-native';

import { KitTouchable } from '~/kit/KitComponents';
import { KitShadow } from '~/kit/tokens';

import { useTopBarThemeContext } from './TopBarTheme';

/** Sizes in the shell's top bar, in points. */
export const BAR_BUTTON_SIZE = 44;
export const BAR_BUTTON_ICON_SIZE_MAX = 32;
export const BAR_BUTTON_ICON_SIZE_DEFAULT = 20;

interface BarButtonProps {
  /** Says what the button opens. */
  'aria-label': string;
  onPress?(): void;
  onLayout?(event: LayoutChangeEvent): void;
  children: ReactElement;
}

/** A round button in the shell's top bar. */
export function BarButton({ onLayout, ...button }: BarButtonProps) {
  const { colorForTopBarScheme } = useTopBarThemeContext();
  return (
    <View style={styles.frame} onLayout={onLayout}>
      <KitTouchable
        {...button}
        role="button"
        underlayColor={colorForTopBarScheme({ light: '#22222220', dark: '#FFFFFF33' })}
        useForeground={false}
        borderRadius={BAR_BUTTON_SIZE / 2}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    // in browsers, the shadow would be that of the frame and not of the icon
    ...(Platform.OS !== 'web' && KitShadow.m),
  },
  button: {
    width: BAR_BUTTON_SIZE,
    height: BAR_BUTTON_SIZE,
    borderRadius: BAR_BUTTON_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

/*
 * Draws a pressable column with a circle and, if there is text, a caption. Colors that the caller
 * gives win over those chosen for the light or dark scheme. The wrapper with `onLayout` holds both
 * the icon and the loader, so it reports the circle's layout without the caption in either state.
 */
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIconCircle, KitLoader, KitText } from '~/kit/KitComponents';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { ButtonTouchable } from '~/kit/touch/ButtonTouchable';

interface IconTextButtonProps {
  icon: IconName;
  iconColor?: string;
  iconBackgroundColor?: string;
  text?: string;
  /** For screen readers, if there is no `text`. */
  'aria-label'?: string;
  /**
   * Only swaps the icon for a loader; `onPress` stays attached.
   */
  isLoading?: boolean;
  onPress?(): void;
  /** The layout of the circle. */
  onLayout?(event: LayoutChangeEvent): void;
  style?: StyleProp<ViewStyle>;
}

/** An icon in a circle, with a caption below. */
export function IconTextButton({
  icon,
  text,
  isLoading = false,
  onPress,
  onLayout,
  style,
  ...colors
}: IconTextButtonProps) {
  const { colorForScheme } = useThemeContext();
  const { N0, N100, N900 } = KitColors;
  // With `||` an empty string also falls back to the scheme's color.
  const background = colors.iconBackgroundColor || colorForScheme({ light: N100, dark: N900 });
  // Used for the icon and the loader. The caption picks its own color, so a custom `iconColor`
  // does not reach the text.
  const foreground = colors.iconColor || colorForScheme({ light: N900, dark: N0 });
  return (
    <ButtonTouchable
      onPress={onPress}
      aria-label={text ?? colors['aria-label'] ?? icon}
      underlayColor="transparent"
      style={style}>
      <View style={styles.column}>
        <View onLayout={onLayout}>
          {isLoading ? (
            <View style={[styles.circle, { backgroundColor: background }]}>
              <KitLoader small color={foreground} />
            </View>
          ) : (
            <KitIconCircle
              name={icon}
              size={20}
              color={foreground}
              circleSize={44}
              backgroundColor={background}
            />
          )}
        </View>
        {text ? (
          <KitText center color={colorForScheme({ light: N900, dark: N0 })} style={styles.caption}>
            {text}
          </KitText>
        ) : null}
      </View>
    </ButtonTouchable>
  );
}

/**
 * The circle repeats the 44 that `KitIconCircle` gets, and 22 is half of it. Change them together,
 * or the button jumps when loading starts. The caption's fixed width makes buttons with text
 * equally wide, however long the words are.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  circle: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
  },
  caption: { width: 100, marginTop: KitSpacing.m },
});

/*
 * Draws a round icon button that takes its look from two sources: the caller's props at rest, and
 * fixed colours and a slight shrink while it is pressed. Pressable hands its pressed state to both
 * the style function and the child function, so the background, icon and ring change together
 * without any state here. The rest props are spread first, so they can't replace the role, the
 * test ID or the disabled state.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

interface MessageInputIconProps {
  icon: IconName;
  /** Draws a ring around a smaller icon. */
  border?: boolean;
  /** While it isn't pressed. */
  backgroundColor?: string;
  /** Space around the icon, in points. */
  padding?: number;
  color?: string;
  /**
   * The outer size of the drawing. With a ring the icon shrinks, and the whole stays this large.
   */
  size?: number;
  /** Without it the button can't be pressed. */
  onPress?(): void;
  'aria-label': string;
  'aria-expanded'?: boolean;
}

const ringWidth = 2;

/** A round button in the composer. */
export const MessageInputIcon = ({
  icon,
  border = false,
  backgroundColor,
  padding = KitSpacing.s,
  color = KitColors.N500,
  size = 20,
  onPress,
  ...props
}: MessageInputIconProps) => (
  <Pressable
    {...props}
    role="button"
    testID={`message-input-icon-${icon}`}
    disabled={!onPress}
    onPress={onPress}
    style={({ pressed }) => [
      styles.button,
      { padding, backgroundColor: pressed ? KitColors.N200 : backgroundColor },
      pressed && styles.pressed,
    ]}>
    {({ pressed }) => {
      const shownColor = pressed ? KitColors.N900 : color;
      // The ring takes its padding and its border on both sides, which is four ring widths: at
      // size 20 the icon gets 20 - 4 * 2 = 12, and 12 + 8 is 20 again.
      const iconSize = border ? size - 4 * ringWidth : size;
      return (
        <View style={border && [styles.ring, { borderColor: shownColor }]}>
          <KitIcon name={icon} size={iconSize} color={shownColor} />
        </View>
      );
    }}
  </Pressable>
);

const styles = StyleSheet.create({
  button: { borderRadius: KitRadius.full },
  pressed: { transform: [{ scale: 0.9 }] },
  ring: { padding: ringWidth, borderWidth: ringWidth, borderRadius: KitRadius.full },
});

/*
 * `Hoverable` tracks the mouse and passes the result to a render function, which picks the styles
 * of the `KitTouchable` that handles the press.
 */
import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { KitColors } from '../tokens';
import { Hoverable } from './Hoverable';
import { KitTouchable } from './KitTouchable';

interface HoverTouchableHighlightProps {
  onPress(): void;
  /**
   * Applied between the base and the hover style, so a background set here gives way while the
   * mouse is over the area.
   */
  style?: StyleProp<ViewStyle>;
  children: ReactElement;
}

/** A pressable area that gets a background only while the mouse is over it. */
export const HoverTouchableHighlight = ({
  onPress,
  style,
  children,
}: HoverTouchableHighlightProps) => (
  <Hoverable>
    {isHovered => (
      <KitTouchable
        ripple={false}
        underlayColor={KitColors.N75}
        onPress={onPress}
        style={[styles.surface, style, isHovered && styles.hovered]}>
        {children}
      </KitTouchable>
    )}
  </Hoverable>
);

/**
 * The hover border colour shows only if the caller's `style` sets a border width.
 */
const styles = StyleSheet.create({
  surface: { alignItems: 'center', justifyContent: 'center' },
  hovered: { backgroundColor: KitColors.N50, borderColor: KitColors.N100 },
});

/*
 * Ties the press events of a `KitTouchable` to the scale of the view around it: 0.95 while
 * pressed, 1 after.
 */
import { useState } from 'react';
import { Animated } from 'react-native';

import { KitColors } from '../tokens';
import { animatePressIn, animatePressOut } from './feedback';
import { KitTouchable } from './KitTouchable';
import type { KitTouchableProps } from './KitTouchable';

/**
 * Without an `onPress`, the empty default still makes `KitTouchable` render an enabled button.
 */
type ButtonTouchableProps = Pick<
  KitTouchableProps,
  'children' | 'onPress' | 'style' | 'underlayColor' | 'aria-label'
>;

/** A button without a style of its own. It shrinks while it is pressed. */
export function ButtonTouchable({
  onPress = () => {},
  underlayColor = KitColors.N900,
  ...button
}: ButtonTouchableProps) {
  // Created once and kept in state, because a new value on each render would lose the pressed
  // scale.
  const [scale] = useState(() => new Animated.Value(1));
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <KitTouchable
        {...button}
        onPress={onPress}
        underlayColor={underlayColor}
        ripple={false}
        onPressIn={() => animatePressIn(scale)}
        onPressOut={() => animatePressOut(scale)}
      />
    </Animated.View>
  );
}

import { useState } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { useNativeDriver } from '../touch/feedback';
import { Hoverable } from '../touch/Hoverable';
import { KitTouchable, type KitTouchableProps } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';

interface KitTouchableIconProps {
  name?: IconName;
  size?: number;
  /** Width and height of the pressable area. */
  buttonSize?: number;
  color?: string;
  onPress?: KitTouchableProps['onPress'];
  disabled?: boolean;
  underlayColor?: string;
  /** The button shrinks while it is pressed and grows while the mouse is over it. */
  enableScaleAnimation?: boolean;
  buttonPressScaleValue?: number;
  hoverScaleValue?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Label for screen readers. Default: the icon's name. */
  'aria-label'?: string;
}

/** An animated scale, at first 1. `springTo` makes a handler that animates it to a value. */
function useSpring(isEnabled: boolean) {
  const [scale] = useState(() => new Animated.Value(1));
  const springTo = (toValue: number) => () => {
    if (isEnabled) Animated.spring(scale, { toValue, useNativeDriver }).start();
  };
  return { scale, springTo };
}

/** A round button that shows one icon. */
export function KitTouchableIcon({
  name,
  size = 20,
  buttonSize = 56,
  color,
  onPress = () => {},
  disabled = false,
  underlayColor = '',
  enableScaleAnimation = false,
  buttonPressScaleValue = 0.95,
  hoverScaleValue = 1.05,
  style,
  ...props
}: KitTouchableIconProps) {
  const colors = useSchemeColors();
  const press = useSpring(enableScaleAnimation);
  const hover = useSpring(enableScaleAnimation);

  return (
    <Hoverable onHoverIn={hover.springTo(hoverScaleValue)} onHoverOut={hover.springTo(1)}>
      <Animated.View
        style={{ transform: [{ scale: Animated.multiply(press.scale, hover.scale) }] }}>
        <KitTouchable
          {...props}
          role="button"
          onPress={disabled ? undefined : onPress}
          onPressIn={press.springTo(buttonPressScaleValue)}
          onPressOut={press.springTo(1)}
          // on Android an empty string stands for the default ripple colour
          underlayColor={
            Platform.OS === 'android' ? underlayColor : underlayColor || colors.pressed
          }
          borderRadius={buttonSize / 2}
          style={[
            styles.button,
            { width: buttonSize, height: buttonSize },
            disabled && styles.disabled,
            style,
          ]}>
          <KitIcon name={name} size={size} color={color || colors.text} />
        </KitTouchable>
      </Animated.View>
    </Hoverable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', borderRadius: 28 },
  disabled: { opacity: Platform.OS === 'android' ? 0.8 : 0.5 },
});

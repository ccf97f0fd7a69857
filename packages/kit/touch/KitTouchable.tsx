import type { ComponentProps } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  TouchableHighlight,
  type TouchableHighlightProps,
  TouchableNativeFeedback,
  View,
  type ViewStyle,
} from 'react-native';

import { useSchemeColors } from '../useSchemeColors';
import { type AccessibilityProps, withAccessibility } from './access';

export interface KitTouchableProps
  extends
    AccessibilityProps,
    Pick<
      TouchableHighlightProps,
      | 'onPress'
      | 'onPressIn'
      | 'onPressOut'
      | 'onLayout'
      | 'onShowUnderlay'
      | 'onHideUnderlay'
      | 'style'
      | 'testID'
    > {
  children: React.ReactElement;
  /** Colour of the highlight, on Android of the ripple. */
  underlayColor?: string;
  /** Android: false shows a highlight instead of a ripple. */
  ripple?: boolean;
  /** Android: corner radius of the ripple's area. */
  borderRadius?: number;
  noRadius?: boolean;
  /** Android: style of the view around it, which clips the ripple. */
  touchableStyle?: StyleProp<ViewStyle>;
  /** Android: false draws the ripple behind the content. */
  useForeground?: boolean;
  /** Android: replaces the ripple with another feedback. */
  background?: ComponentProps<typeof TouchableNativeFeedback>['background'];
}

/** The base of everything that can be pressed. Without an `onPress` it can't be pressed. */
export function KitTouchable({
  ripple = true,
  borderRadius = 40,
  noRadius = false,
  useForeground = true,
  underlayColor,
  background,
  touchableStyle,
  onLayout,
  style,
  children,
  ...props
}: KitTouchableProps) {
  const colors = useSchemeColors();
  const highlight = underlayColor ?? colors.pressed;
  // a button may not contain another button, but for browsers and screen readers a link may
  const ownRole = props.holdsControls ? 'link' : 'button';
  const role = props.role ?? (props.onPress ? ownRole : undefined);
  const control = {
    ...withAccessibility({ ...props, role }),
    disabled: !props.onPress,
    delayPressIn: 0,
  };

  if (Platform.OS !== 'android' || !ripple) {
    const surface = { onLayout, style };
    return role ? (
      <TouchableHighlight {...control} {...surface} underlayColor={highlight}>
        {children}
      </TouchableHighlight>
    ) : (
      <View {...props} {...surface}>
        {children}
      </View>
    );
  }
  return (
    <View onLayout={onLayout} style={[styles.clip, !noRadius && { borderRadius }, touchableStyle]}>
      {role ? (
        <TouchableNativeFeedback
          {...control}
          background={background ?? TouchableNativeFeedback.Ripple(highlight, true)}
          useForeground={useForeground}>
          <View style={style}>{children}</View>
        </TouchableNativeFeedback>
      ) : (
        <View {...props} style={style}>
          {children}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ clip: { overflow: 'hidden' } });

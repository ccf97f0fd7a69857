import {
  Platform,
  StyleSheet,
  TouchableHighlight,
  type TouchableHighlightProps,
  TouchableNativeFeedback,
  View,
  type ViewStyle,
} from 'react-native';

import { KitColors } from '../tokens';

/** How a screen reader meets the control. A surface that can be pressed is a button unless it says otherwise. */
type Announced = Pick<
  TouchableHighlightProps,
  | 'role'
  | 'aria-label'
  | 'aria-checked'
  | 'aria-disabled'
  | 'aria-expanded'
  | 'aria-selected'
  | 'accessibilityHint'
>;

export interface KitTouchableProps
  extends
    Announced,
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
  /** Colour of the highlight, or of the ripple on Android. */
  underlayColor?: string;
  /** Android: false highlights instead of the ripple. */
  ripple?: boolean;
  /** Android: corner radius within which the ripple stays. */
  borderRadius?: number;
  noRadius?: boolean;
  /** Android: style of the surrounding view that keeps the ripple in. */
  touchableStyle?: ViewStyle;
  /** Android: false draws the ripple behind the content. */
  useForeground?: boolean;
}

/** The bare surface that can be pressed, exactly when it has an `onPress`. */
export function KitTouchable({
  ripple = true,
  borderRadius = 40,
  noRadius = false,
  useForeground = true,
  underlayColor = KitColors.N100,
  touchableStyle,
  onLayout,
  style,
  children,
  ...props
}: KitTouchableProps) {
  const common = {
    role: props.onPress ? ('button' as const) : undefined,
    ...props,
    disabled: !props.onPress,
    delayPressIn: 0,
  };
  if (Platform.OS !== 'android' || !ripple) {
    return (
      <TouchableHighlight {...common} {...{ onLayout, style, underlayColor }}>
        {children}
      </TouchableHighlight>
    );
  }
  return (
    <View onLayout={onLayout} style={[styles.clip, !noRadius && { borderRadius }, touchableStyle]}>
      <TouchableNativeFeedback
        {...common}
        background={TouchableNativeFeedback.Ripple(underlayColor, true)}
        useForeground={useForeground}>
        <View style={style}>{children}</View>
      </TouchableNativeFeedback>
    </View>
  );
}

const styles = StyleSheet.create({ clip: { overflow: 'hidden' } });

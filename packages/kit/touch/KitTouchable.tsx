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

import { KitColors } from '../tokens';
import { type Access, withAccess } from './access';

export interface KitTouchableProps
  extends
    Access,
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
  touchableStyle?: StyleProp<ViewStyle>;
  /** Android: false draws the ripple behind the content. */
  useForeground?: boolean;
  /** Android: another feedback in place of the ripple. */
  background?: ComponentProps<typeof TouchableNativeFeedback>['background'];
}

/** The bare surface that can be pressed, exactly when it has an `onPress`. */
export function KitTouchable({
  ripple = true,
  borderRadius = 40,
  noRadius = false,
  useForeground = true,
  underlayColor = KitColors.N100,
  background,
  touchableStyle,
  onLayout,
  style,
  children,
  ...props
}: KitTouchableProps) {
  // neither browsers nor screen readers accept a button inside a button; inside a link they do
  const ownRole = props.holdsControls ? 'link' : 'button';
  const role = props.role ?? (props.onPress ? ownRole : undefined);
  const control = {
    ...withAccess({ ...props, role }),
    disabled: !props.onPress,
    delayPressIn: 0,
  };

  if (Platform.OS !== 'android' || !ripple) {
    const surface = { onLayout, style };
    return role ? (
      <TouchableHighlight {...control} {...surface} underlayColor={underlayColor}>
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
          background={background ?? TouchableNativeFeedback.Ripple(underlayColor, true)}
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

/*
 * Renders a pressable button with an optional icon and title, in colours that `getButtonColors`
 * derives from the look and the colour scheme. An animated wrapper holds the scale that changes on
 * press-in and press-out, the touchable inside it takes the press and the margins, and an inner
 * view draws the background. While loading, the content turns transparent but stays in the layout,
 * so the button keeps its size under the loader.
 */
import { useState } from 'react';
import {
  Animated,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableNativeFeedback,
  View,
  type ViewStyle,
} from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { KitLoader } from '../loader/KitLoader';
import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';
import { animatePressIn, animatePressOut } from '../touch/feedback';
import { KitTouchable, type KitTouchableProps } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';
import { getMarginStyle, type Margins } from '../utilities/margins';
import { type ButtonColors, getButtonColors } from './buttonColors';

export interface KitButtonProps
  extends
    ButtonColors,
    Margins,
    Pick<KitTouchableProps, 'onPress' | 'underlayColor' | 'aria-label' | 'accessibilityHint'> {
  /**
   * Also the accessible label unless `aria-label` is given, so a button with only an icon needs
   * that label.
   */
  title?: string;
  /** Shows a loader instead of the content. Only `disabled` blocks presses. */
  isLoading?: boolean;
  icon?: IconName;
  iconSize?: number;
  /**
   * Default: the text colour.
   */
  iconColor?: string;
  /** Only as wide as its content. */
  small?: boolean;
  /** The width equals the height. */
  circle?: boolean;
  height?: number;
  borderRadius?: number;
  paddingLeft?: number;
  paddingRight?: number;
  /**
   * Applied last to the animated wrapper, so a `transform` in it replaces the press animation's
   * scale.
   */
  style?: Animated.WithAnimatedValue<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /** Maximum number of lines of the title. Default: 1. */
  titleLines?: 1 | 2;
  testID?: string;
}

/**
 * Defaults are evaluated from left to right, so `circle` must stay before the paddings and `title`
 * before `testID`.
 */
export function KitButton({
  title = '',
  icon,
  iconSize = 20,
  iconColor,
  isLoading = false,
  small,
  circle,
  height = 44,
  borderRadius = 27,
  paddingLeft = circle ? 0 : KitSpacing.xl,
  paddingRight = circle ? 0 : KitSpacing.xl,
  onPress,
  underlayColor,
  style,
  titleStyle,
  titleLines = 1,
  testID = title,
  ...props
}: KitButtonProps) {
  // `props` still holds the colour options, `disabled`, the margins and the labels, so they are
  // read from it below.
  const { background, text } = getButtonColors(props, useSchemeColors());
  // The initialiser runs once, so the same animated value lasts across renders and a running
  // animation is not cut off.
  const [scale] = useState(() => new Animated.Value(1));
  // A circle of the default height 44 needs a radius of at least 22, which the default 27 covers.
  // Above a height of 54 the caller must pass a larger `borderRadius`.
  const width = circle ? height : undefined;
  const frame = { borderRadius, width, ...getMarginStyle(props) };

  return (
    <Animated.View style={[small && styles.small, { transform: [{ scale }] }, style]}>
      <KitTouchable
        role="button"
        aria-label={props['aria-label'] || title || undefined}
        accessibilityHint={props.accessibilityHint}
        aria-busy={isLoading}
        onPress={props.disabled ? undefined : onPress}
        onPressIn={() => animatePressIn(scale)}
        onPressOut={() => animatePressOut(scale)}
        underlayColor={underlayColor}
        testID={testID}
        {...(Platform.OS === 'android'
          ? {
              touchableStyle: { ...frame, elevation: props.secondary ? 0 : 3 },
              background: TouchableNativeFeedback.SelectableBackground(),
            }
          : { style: frame })}>
        <View
          style={[
            styles.button,
            !props.secondary && styles.raised,
            { height, borderRadius, paddingLeft, paddingRight, backgroundColor: background },
            props.disabled && styles.disabled,
          ]}>
          {isLoading && <KitLoader small color={text} style={StyleSheet.absoluteFill} />}
          <View style={[styles.content, isLoading && styles.hidden]}>
            {icon && (
              <KitIcon name={icon} size={iconSize} color={iconColor || text} style={styles.icon} />
            )}
            {title !== '' && (
              <KitText
                semiBold
                center
                numberOfLines={titleLines}
                lineHeight={titleLines > 1 ? 18 : undefined}
                fontSize={Platform.OS === 'web' ? 14 : 16}
                color={text}
                style={[styles.title, titleStyle]}>
                {title}
              </KitText>
            )}
          </View>
        </View>
      </KitTouchable>
    </Animated.View>
  );
}

/**
 * The title may shrink and the icon may not, so a long title gives way first. The shadow in
 * `raised` is for iOS; Android gets its `elevation` on the touchable instead.
 */
const styles = StyleSheet.create({
  small: { alignSelf: 'flex-start', maxWidth: '100%' },
  button: { alignItems: 'center', justifyContent: 'center' },
  raised: Platform.select({
    ios: {
      shadowColor: KitColors.N1000,
      shadowOpacity: 0.15,
      shadowOffset: { width: 0, height: 2 },
      shadowRadius: 5,
    },
    default: {},
  }),
  disabled: { opacity: 0.8 },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    maxWidth: '100%',
    gap: KitSpacing.s,
  },
  hidden: { opacity: 0 },
  icon: { flexShrink: 0 },
  title: { flexShrink: 1 },
});

/*
 * Draws the closed select field as a button: one line of text, an optional element and the arrow.
 * It holds no state, so the caller passes the text to show and says through `active` whether the
 * picker is open. The remaining props are spread after the default `testID`, role and
 * `aria-expanded`, so a caller can replace these. `onFocus` and `onBlur` are taken out and don't
 * reach the `Pressable`.
 */
import type { ComponentRef, ReactNode, Ref } from 'react';
import {
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  View,
  type ViewStyle,
} from 'react-native';

import { OnWhite } from '../OnWhite';
import { KitSpacing } from '../tokens';
import { KitSelectArrow } from './KitSelectArrow';
import { KitSelectStyles } from './KitSelectStyles';
import { useFieldText } from './useFieldText';

/**
 * The other text props are spread after the defaults, so they win over the single line and the
 * fixed font size.
 */
interface FieldTextProps extends TextProps {
  value?: string;
  placeholder?: string;
}

/** Not a text input, because a button can't contain another control. */
const FieldText = ({ value, placeholder, ...props }: FieldTextProps) => (
  <Text allowFontScaling={false} numberOfLines={1} {...props}>
    {value || placeholder}
  </Text>
);

/** All other props, and the `ref`, go to the `Pressable`. */
interface KitSelectTriggerProps extends Omit<PressableProps, 'style' | 'children'> {
  ref?: Ref<ComponentRef<typeof View>>;
  value?: string;
  /**
   * Shown while `value` is missing or an empty string.
   */
  placeholder?: string;
  placeholderTextColor?: string;
  /** Highlights the field. Set it while the picker is open. */
  active?: boolean;
  /**
   * When false, the red border wins over that of `active`, because it comes later in the style
   * list.
   */
  isValid?: boolean;
  large?: boolean;
  /** Shown before the arrow. */
  rightElement?: ReactNode;
  /**
   * Applied right after the base style, so the large, active and invalid styles override it.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Spread last onto the text, so a `style` in here replaces the whole list of text styles instead
   * of adding to it.
   */
  textInputProps?: FieldTextProps;
}

/** Looks like a select field. `onPress` decides what it opens. */
export function KitSelectTrigger({
  value,
  placeholder,
  placeholderTextColor = KitSelectStyles.placeholder.color as string,
  active = false,
  isValid = true,
  large = false,
  rightElement,
  style,
  textInputProps,
  onFocus: _onFocus,
  onBlur: _onBlur,
  ...props
}: KitSelectTriggerProps) {
  // Comes first in the text's style list, so the platform, size and placeholder styles after it
  // can override it.
  const text = useFieldText(16);
  return (
    <Pressable
      testID="ios_touchable_wrapper"
      role="button"
      aria-expanded={active}
      {...props}
      style={[
        KitSelectStyles.viewContainer,
        style,
        large && KitSelectStyles.large,
        active && KitSelectStyles.active,
        !isValid && KitSelectStyles.invalid,
      ]}>
      <View style={styles.content}>
        <FieldText
          testID="text_input"
          value={value}
          placeholder={placeholder}
          style={[
            text,
            Platform.OS === 'ios' ? KitSelectStyles.inputIOS : KitSelectStyles.inputAndroid,
            large && KitSelectStyles.inputLarge,
            !value && { color: placeholderTextColor },
            styles.text,
          ]}
          {...textInputProps}
        />
        <OnWhite>{rightElement}</OnWhite>
        <KitSelectArrow containerStyle={rightElement ? styles.afterElement : undefined} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  afterElement: { marginLeft: KitSpacing.l },
});

/*
 * Builds a text field from a caption, a box, a text area with optional icons, and a border drawn
 * over them. The text and its events pass through to the text area in the remaining props, so no
 * copy of the text is kept here. What the component follows itself is the focus, which changes the
 * border, and the width of the right icon, which decides how much room the text leaves for it.
 */
import { type ComponentRef, type ReactNode, useImperativeHandle, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { OnWhite } from '../OnWhite';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import { FieldCaption, type FieldCaptionProps, nameOf } from './FieldCaption';
import { focusRing } from './focusRing';
import { TextArea, type TextAreaProps } from './TextArea';
import { useFieldText } from './useFieldText';
import { useFocusMark } from './useFocusMark';

/** All other props go to the text area. */
export interface KitInputProps
  extends
    Omit<FieldCaptionProps, 'onPress'>,
    Omit<TextAreaProps, 'style' | 'ref'>,
    Pick<ViewStyle, 'marginTop' | 'marginBottom' | 'marginVertical'> {
  leftIcon?: ReactNode;
  rightIcon?: ReactNode;
  /** Positions the right icon. */
  rightIconStyle?: StyleProp<ViewStyle>;
  /** Keeps a read-only field white, for fields that open a picker when pressed. */
  outline?: boolean;
  /**
   * Border colour at rest. Focus replaces it, and an invalid state replaces both.
   */
  inputBorder?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Applied last to the text area, so it can override even the padding kept for the right icon.
   */
  inputStyle?: StyleProp<TextStyle>;
  inputRef?: TextAreaProps['ref'];
}

/** The standard text field. Without a `value` it is uncontrolled. */
export function KitInput({
  label,
  labelStyle,
  rightLabel,
  rightLabelStyle,
  leftIcon,
  rightIcon,
  rightIconStyle,
  isValid = true,
  outline,
  inputBorder = KitColors.N100,
  marginTop,
  marginBottom,
  marginVertical,
  style,
  inputStyle,
  inputRef,
  ...props
}: KitInputProps) {
  // Both stay in `props`, so the text area receives them too.
  const { editable = true, multiline } = props;
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  // A press on the caption needs a ref that is there whether or not the caller passes one, so the
  // caller's ref is pointed at the same text input.
  useImperativeHandle(inputRef, () => field.current!);
  // The hook gets `props` because its handlers are spread after them below, and replace any
  // handler of the same name.
  const { isFocused, focusHandlers } = useFocusMark(props);
  // Zero until the icon's first layout. An icon 20 wide then gives a right padding of 20 + 14 +
  // `KitSpacing.s`. Without it, text would run under the icon, which is positioned absolutely and
  // takes no room in the row.
  const [rightIconWidth, setRightIconWidth] = useState(0);
  const text = useFieldText(16);
  const colors = useSchemeColors();

  // In the text area, an `aria-label` or `placeholderTextColor` from `props` replaces the default
  // before it, while the ref, the validity and the style come later and can't be replaced that
  // way.
  return (
    <View style={[{ marginTop, marginBottom, marginVertical }, style]}>
      <FieldCaption
        label={label}
        labelStyle={labelStyle}
        rightLabel={rightLabel}
        rightLabelStyle={rightLabelStyle}
        // presses on a read-only field go to the button around it
        onPress={editable ? () => field.current?.focus() : undefined}
      />
      <View style={[styles.box, !editable && !outline && styles.readOnly]}>
        {leftIcon ? (
          <View style={styles.leftIcon}>
            <OnWhite>{leftIcon}</OnWhite>
          </View>
        ) : null}
        <View style={[styles.area, !editable && styles.untouchable]}>
          <TextArea
            aria-label={nameOf(label)}
            placeholderTextColor={KitColors.N500}
            {...props}
            {...focusHandlers}
            ref={field}
            isValid={isValid}
            style={[
              text,
              styles.text,
              multiline && styles.lines,
              rightIcon ? { paddingRight: rightIconWidth + edge + KitSpacing.s } : null,
              inputStyle,
            ]}
          />
        </View>
        {rightIcon ? (
          <View
            onLayout={event => setRightIconWidth(event.nativeEvent.layout.width)}
            style={[styles.rightIcon, !multiline && styles.fullHeight, rightIconStyle]}>
            <OnWhite>{rightIcon}</OnWhite>
          </View>
        ) : null}
        <View
          style={[
            styles.border,
            { borderColor: inputBorder },
            isFocused && [styles.focused, focusRing(isValid)],
            !isValid && { borderWidth: 2, borderColor: colors.danger },
          ]}
        />
      </View>
    </View>
  );
}

/**
 * The text's padding, the icons' distance from the sides and the padding beside the right icon all
 * use this number, and have to change together.
 */
const edge = 14;

/**
 * The right icon fills the height of a single-line field. In a multiline field it stays at the
 * bottom, at least 44 high like the box itself.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    flexShrink: 1,
    minHeight: 44,
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.N0,
  },
  readOnly: { backgroundColor: KitColors.N50 },
  area: { flex: 1, minWidth: 0 },
  text: { flexGrow: 1, flexShrink: 1, paddingHorizontal: edge, paddingVertical: 0 },
  lines: { paddingVertical: KitSpacing.m, textAlignVertical: 'top' },
  // presses go to the button around the field
  untouchable: { pointerEvents: 'none' },
  leftIcon: { justifyContent: 'center', marginLeft: edge, marginRight: -KitSpacing.xs },
  rightIcon: {
    position: 'absolute',
    right: edge,
    bottom: 0,
    minHeight: 44,
    justifyContent: 'center',
  },
  fullHeight: { height: '100%' },
  // drawn over the field, so that a thicker border doesn't change the layout
  border: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    borderWidth: 1,
    borderRadius: KitRadius.m,
  },
  focused: { borderWidth: 2, borderColor: KitColors.N900 },
});

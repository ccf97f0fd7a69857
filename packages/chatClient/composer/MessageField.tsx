/*
 * The message input for phones. The text itself belongs to the parent: typing and `insert` both
 * report a new text through `onChangeText`, and the next render shows it, with styled parts if
 * there are `rules`. The field itself just remembers the selection, so that an emoji from outside
 * lands at the caret.
 */
import { type ComponentRef, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, TextInput } from 'react-native';

import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { splitText } from '../messageLinks';
import type { MessageFieldProps } from './MessageFieldProps';

/** A text input that grows with its text. */
export function MessageField({
  ref,
  value,
  onChangeText,
  placeholder,
  autoFocus,
  rules,
  marginRight,
}: MessageFieldProps) {
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  // A ref, because a moved caret needs no render. It begins at the end of the text, where a draft
  // is continued.
  const selection = useRef({ start: value.length, end: value.length });

  // Without a dependency list the handle is made again on each render, so `insert` works on the
  // current `value`.
  useImperativeHandle(ref, () => ({
    insert(text) {
      const { start, end } = selection.current;
      onChangeText(value.slice(0, start) + text + value.slice(end));
      // Set at once, without waiting for the input to report it. In "ab" with the caret at 1,
      // inserting "xy" gives "axyb" and the caret 3.
      selection.current = { start: start + text.length, end: start + text.length };
    },
    focus: () => input.current?.focus(),
    blur: () => input.current?.blur(),
  }));

  return (
    <TextInput
      ref={input}
      multiline
      allowFontScaling={false}
      // the system's field shows either a plain value or styled children
      value={rules ? undefined : value}
      autoFocus={autoFocus}
      onChangeText={onChangeText}
      onSelectionChange={event => {
        selection.current = event.nativeEvent.selection;
      }}
      placeholder={placeholder}
      placeholderTextColor={KitColors.N500}
      accessibilityLabel={placeholder}
      style={[styles.field, { marginRight }]}>
      {rules &&
        splitText(value, rules).map(({ text, emphasis }, index) => (
          <Text key={index} style={emphasis && styles[emphasis]}>
            {text}
          </Text>
        ))}
    </TextInput>
  );
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    maxHeight: 128,
    fontSize: 16,
    color: KitColors.N900,
    borderTopLeftRadius: KitRadius.xl,
    borderBottomLeftRadius: KitRadius.xl,
    paddingVertical: KitSpacing.m,
    paddingLeft: KitSpacing.l,
  },
  mention: { fontWeight: '700', color: KitColors.brand },
  bold: { fontWeight: '700' },
  italic: { fontStyle: 'italic' },
});

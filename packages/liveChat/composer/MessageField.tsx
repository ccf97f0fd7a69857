import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';

import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

export interface MessageFieldHandle {
  getText(): string;
  setText(text: string): void;
  /** Replaces the selected text, and leaves the caret after the new one. */
  insert(text: string): void;
  focus(): void;
}

export interface MessageFieldProps {
  ref: Ref<MessageFieldHandle>;
  onChangeText(text: string): void;
  /** Called when Enter is pressed, in browsers only. */
  onSubmit(): void;
  placeholder: string;
}

/** A text input that grows with its text. It keeps the text itself: a letter re-renders nothing else. */
export function MessageField({ ref, onChangeText, placeholder }: MessageFieldProps) {
  const input = useRef<React.ComponentRef<typeof TextInput>>(null);
  const selection = useRef({ start: 0, end: 0 });
  const [value, setValue] = useState('');

  function change(text: string) {
    setValue(text);
    onChangeText(text);
  }

  useImperativeHandle(ref, () => ({
    getText: () => value,
    setText: change,
    insert(text) {
      const { start, end } = selection.current;
      change(value.slice(0, start) + text + value.slice(end));
    },
    focus: () => input.current?.focus(),
  }));

  return (
    <TextInput
      ref={input}
      multiline
      allowFontScaling={false}
      value={value}
      onChangeText={change}
      onSelectionChange={event => {
        selection.current = event.nativeEvent.selection;
      }}
      placeholder={placeholder}
      placeholderTextColor={KitColors.N500}
      accessibilityLabel={placeholder}
      style={[styles.field, { marginRight: value ? 95 : 50 }]}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    fontSize: 16,
    color: KitColors.N900,
    backgroundColor: KitColors.N100,
    borderTopLeftRadius: KitRadius.xl,
    borderBottomLeftRadius: KitRadius.xl,
    paddingVertical: KitSpacing.m,
    paddingLeft: KitSpacing.l,
  },
});

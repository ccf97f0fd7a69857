import { useRef, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';

import { TextArea } from '~/kit/fields/TextArea';
import { KitSpacing } from '~/kit/tokens';

/** `onChange` waits until the user has stopped typing for this time. */
const pauseMs = 500;

/** A text field for code, with the initial text `src`. */
export function KitEditor({ src, onChange }: { src: string; onChange(text: string): void }) {
  // on phones, a new default would replace what people type
  const [firstText] = useState(src);
  /** Goes on when the field is hidden, so that the last words aren't lost. */
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  function change(text: string) {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => onChange(text), pauseMs);
  }

  return (
    <TextArea
      multiline
      aria-label="JSON"
      autoCapitalize="none"
      autoCorrect={false}
      spellCheck={false}
      defaultValue={firstText}
      onChangeText={change}
      style={styles.field}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    padding: KitSpacing.m,
    textAlignVertical: 'top',
    fontFamily: Platform.OS === 'ios' ? 'Menlo-Bold' : 'monospace',
    fontSize: 13,
    lineHeight: 20,
    color: '#DCDCDC',
    backgroundColor: '#1E1E1E',
  },
});

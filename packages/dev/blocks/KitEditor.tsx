import { useEffect, useEffectEvent, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';

import { TextArea } from '~/kit/fields/TextArea';
import { KitSpacing } from '~/kit/tokens';

/** `onChange` waits until the user has stopped typing for this time. */
const pauseMs = 500;

/** A text field for code, with the initial text `src`. */
export function KitEditor({ src, onChange }: { src: string; onChange(text: string): void }) {
  const [text, setText] = useState(src);
  const [reported, setReported] = useState(src);

  const report = useEffectEvent(() => {
    setReported(text);
    onChange(text);
  });
  const isReported = text === reported;
  useEffect(() => {
    if (isReported) return;
    const timer = setTimeout(() => report(), pauseMs);
    return () => clearTimeout(timer);
  }, [text, isReported]);

  return (
    <TextArea
      multiline
      aria-label="JSON"
      autoCapitalize="none"
      autoCorrect={false}
      spellCheck={false}
      defaultValue={src}
      onChangeText={setText}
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

import { useEffect, useEffectEvent, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';

import { TextArea } from '~/kit/fields/TextArea';
import { KitSpacing } from '~/kit/tokens';

/** Someone who pauses this long wants to see what they have written. */
const pauseMs = 500;

/** A field for code. It starts with `src` and tells its text whenever the typing pauses. */
export function KitEditor({ src, onChange }: { src: string; onChange(text: string): void }) {
  const [text, setText] = useState(src);
  const [told, setTold] = useState(src);

  const tell = useEffectEvent(() => {
    setTold(text);
    onChange(text);
  });
  const isToldOf = text === told;
  useEffect(() => {
    if (isToldOf) return;
    const timer = setTimeout(() => tell(), pauseMs);
    return () => clearTimeout(timer);
  }, [text, isToldOf]);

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

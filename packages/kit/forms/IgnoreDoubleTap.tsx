import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitSpacing } from '../tokens';

const doubleTapMs = 500;

/**
 * Content that replaces what the user has just pressed. At first it ignores touches: the second press of
 * a double tap would otherwise press something else, such as "Give".
 */
export function IgnoreDoubleTap({ children }: { children: ReactNode }) {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setReady, doubleTapMs, true);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View pointerEvents={isReady ? undefined : 'none'} style={styles.content}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: KitSpacing.xl } });

import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { noOutline } from '../fields/focusRing';
import { KitSpacing } from '../tokens';

const doubleTapMs = 500;

/**
 * Content that replaces what the user has just pressed. At first it ignores touches: the second press of
 * a double tap would otherwise press something else, such as "Give". If the focus was on what has gone,
 * the content takes it, so that the Tab key goes on from here.
 */
export function IgnoreDoubleTap({ children }: { children: ReactNode }) {
  const [isReady, setReady] = useState(false);
  const content = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    if (Platform.OS === 'web' && document.activeElement === document.body)
      (content.current as unknown as HTMLElement).focus({ preventScroll: true });
  }, []);
  useEffect(() => {
    const timer = setTimeout(setReady, doubleTapMs, true);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View
      ref={content}
      tabIndex={-1}
      pointerEvents={isReady ? undefined : 'none'}
      style={[styles.content, noOutline]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: KitSpacing.xl } });

import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { KitSpacing } from '../tokens';

/**
 * Content that ignores touches, the mouse and the keyboard while `when` is true, such as a form that is
 * being sent.
 */
export const Inert = ({ when, children }: { when: boolean; children: ReactNode }) => (
  <View
    ref={view => {
      if (Platform.OS === 'web' && view) (view as unknown as HTMLElement).inert = when;
    }}
    pointerEvents={when ? 'none' : undefined} // "auto" would override an `IgnoreDoubleTap`
    style={styles.content}>
    {children}
  </View>
);

const styles = StyleSheet.create({ content: { gap: KitSpacing.xl } });

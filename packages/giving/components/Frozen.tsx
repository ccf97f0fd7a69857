import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { KitSpacing } from '~/kit/tokens';

/** While it is frozen, its children ignore touches, the mouse and the keyboard. */
export const Frozen = ({ isFrozen, children }: { isFrozen: boolean; children: ReactNode }) => (
  <View
    ref={view => {
      if (Platform.OS === 'web' && view) (view as unknown as HTMLElement).inert = isFrozen;
    }}
    pointerEvents={isFrozen ? 'none' : undefined} // "auto" would override a `NextStep`
    style={styles.content}>
    {children}
  </View>
);

const styles = StyleSheet.create({ content: { gap: KitSpacing.xl } });

import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { KeyboardAwareScrollView } from '../forms/KeyboardAwareScrollView';
import { OnWhite } from '../OnWhite';
import { KitColors, KitSpacing } from '../tokens';
import { usePageEnd } from './usePageEnd';

/** The content of a page that scrolls, as wide as people can read. It is white, also in a dark root. */
export function PageContent({ children }: { children: ReactNode }) {
  const end = usePageEnd(KitSpacing.xxxl);
  return (
    <OnWhite>
      <KeyboardAwareScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.page}
        contentContainerStyle={[styles.content, end]}>
        {children}
      </KeyboardAwareScrollView>
    </OnWhite>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  content: {
    width: '100%',
    maxWidth: 800,
    alignSelf: 'center',
    gap: KitSpacing.l,
    padding: KitSpacing.l,
  },
});

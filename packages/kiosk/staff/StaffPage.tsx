/*
 * Wraps staff content in a scrolling page whose side padding follows the size class of the screen.
 * Passed props are spread first, so the page's own style and tap handling win over them. With
 * "handled", a button reacts to the first tap while the keyboard is open.
 */
import type { ReactNode } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';

import { GetResponsiveEdgeSpacing, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface StaffPageProps extends Pick<ScrollViewProps, 'refreshControl'> {
  /** Centres the content, in both directions. */
  centered?: boolean;
  children: ReactNode;
}

/** A page for staff. It fills the tablet, and scrolls where that is too small. */
export function StaffPage({ centered, children, ...props }: StaffPageProps) {
  const { sizeClassV2 } = useSizeClass();
  return (
    <ScrollView
      {...props}
      keyboardShouldPersistTaps="handled"
      style={styles.page}
      contentContainerStyle={[
        styles.content,
        { paddingHorizontal: GetResponsiveEdgeSpacing(sizeClassV2) },
        centered && styles.centered,
      ]}>
      {children}
    </ScrollView>
  );
}

/**
 * Because of flexGrow, short content is as tall as the page, which gives justifyContent the room
 * to centre it. Longer content grows past that and scrolls.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  content: { flexGrow: 1, paddingVertical: KitSpacing.xl },
  centered: { alignItems: 'center', justifyContent: 'center' },
});

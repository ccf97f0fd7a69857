import { Fragment, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useSizeClass, WindowSizeMin } from '../sizes/SizeClass';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { KitModalV2 } from './KitModalV2';

interface KitDialogProps {
  title: string;
  isVisible: boolean;
  onClose(): void;
  /** Covers the whole screen. By default it covers only the view that renders it. */
  coverScreen?: boolean;
  children: ReactNode;
}

/**
 * A dialog with a title and a form: a card on large screens, and a sheet at the bottom of small ones.
 * Its children lose their state each time it opens, even if it was still closing. `DialogButtons` go at
 * their end. To ask only yes or no, use `KitConfirmation`.
 */
export function KitDialog({ title, isVisible, onClose, coverScreen, children }: KitDialogProps) {
  const { windowWidth } = useSizeClass();
  const isSheet = windowWidth < WindowSizeMin.L;
  const [last, setLast] = useState({ isVisible, openings: 0 });
  if (last.isVisible !== isVisible)
    setLast({ isVisible, openings: last.openings + (isVisible ? 1 : 0) });
  return (
    <KitModalV2
      aria-label={title}
      isVisible={isVisible}
      onClose={onClose}
      anchorBottom={isSheet}
      coverScreen={coverScreen}
      avoidKeyboard
      enableScroll
      scrollViewProps={{ keyboardShouldPersistTaps: 'handled' }}
      swipeEnabled={false} // a swipe could throw away what the user has typed
      modalStyle={[styles.card, !isSheet && styles.wide]}>
      <View style={styles.content}>
        <KitText h2 role="heading" aria-level={2}>
          {title}
        </KitText>
        <Fragment key={last.openings}>{children}</Fragment>
      </View>
    </KitModalV2>
  );
}

const styles = StyleSheet.create({
  card: { maxHeight: '90%' },
  wide: { width: 600 },
  content: { gap: KitSpacing.l },
});

import { Fragment, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitModalV2, KitText } from '~/kit/KitComponents';
import { useSizeClass, WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

interface GivingModalProps {
  title: string;
  isVisible: boolean;
  onClose(): void;
  children: ReactNode;
}

/**
 * A modal of the giving pages: a card on large screens, and a sheet at the bottom of small ones. Its
 * children lose their state each time it opens, even if it was still closing.
 */
export function GivingModal({ title, isVisible, onClose, children }: GivingModalProps) {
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
      enableScroll
      swipeEnabled={false} // a swipe could throw away what the donor has typed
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

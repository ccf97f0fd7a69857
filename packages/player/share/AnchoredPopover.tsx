import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { DURATION } from '~/kit/animation/durations';
import { KitModalV2 } from '~/kit/KitComponents';
import { OnWhite } from '~/kit/OnWhite';
import { Sheet } from '~/kit/overlays/Sheet';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';

import {
  getAnchoredPopoverPosition,
  type PopoverAnchor,
  type PopoverPosition,
} from './popoverPosition';

interface AnchoredPopoverProps {
  isOpen?: boolean;
  onClose?(): void;
  targetRef: PopoverAnchor;
  position?: PopoverPosition;
  /** Shows a sheet at the bottom of the screen instead, for small windows. */
  anchorBottom?: boolean;
  width?: number;
  height?: number;
  children: ReactNode;
}

/** A card beside the button that opens it, which may be measured or moved while it is open. */
export function AnchoredPopover({
  isOpen = false,
  anchorBottom = false,
  onClose,
  width = 248,
  height = 118,
  children,
  ...place
}: AnchoredPopoverProps) {
  const { bottom } = useSafeAreaInsets();
  if (anchorBottom) {
    return (
      <KitModalV2
        anchorBottom
        isVisible={isOpen}
        onClose={onClose}
        backdropOpacity={0.7}
        modalStyle={{ paddingBottom: bottom + KitSpacing.l }}>
        {children}
      </KitModalV2>
    );
  }
  const position = getAnchoredPopoverPosition({ ...place, width, height });
  return (
    <Sheet
      isVisible={isOpen}
      onClose={onClose}
      backdropOpacity={0}
      animationIn="fadeIn"
      animationOut="fadeOut"
      animationInTiming={DURATION.s}
      animationOutTiming={DURATION.s}>
      <Animated.View style={[styles.card, KitShadow.l, { width, height }, position]}>
        <OnWhite>{children}</OnWhite>
      </Animated.View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  card: { position: 'absolute', borderRadius: KitRadius.l, backgroundColor: KitColors.N0 },
});

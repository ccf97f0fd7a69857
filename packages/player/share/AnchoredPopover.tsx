/*
 * Shows its children either in a sheet at the bottom or in a card placed beside a button. For the
 * card, the anchor's animated values go through `getAnchoredPopoverPosition` and are then clamped
 * to the window. Because the result stays animated, moving the anchor moves the card without a new
 * render.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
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
  /**
   * The card's size must be known beforehand, as its place is computed from it and not measured.
   * The bottom sheet ignores both.
   */
  width?: number;
  height?: number;
  children: ReactNode;
}

/** A card beside the button that opens it. It follows the button when that moves. */
export function AnchoredPopover({
  isOpen = false,
  anchorBottom = false,
  onClose,
  width = 248,
  height = 118,
  children,
  ...place
}: AnchoredPopoverProps) {
  // The inset is added to the sheet's padding, so that the content stays clear of the system's
  // area at the screen's lower edge.
  const { bottom } = useSafeAreaInsets();
  const window = useWindowDimensions();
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
  const { left, top } = getAnchoredPopoverPosition({ ...place, width, height });
  const position = {
    left: keepVisible(left, window.width - width),
    top: keepVisible(top, window.height - height),
  };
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

/** Keeps a popover inside the window. `space` is the window's size minus the popover's. */
function keepVisible(place: Animated.AnimatedAddition, space: number) {
  // Equal input and output ranges leave a place unchanged, and `clamp` stops it at the ends. A
  // window of 1000 and a card of 248 give a space of 752, so the left edge stays between one small
  // gap and 752 minus that gap. The inner `Math.max` keeps the range ascending, as `interpolate`
  // needs, even if the card is larger than the window.
  const range = [KitSpacing.s, Math.max(KitSpacing.s + 1, space - KitSpacing.s)];
  return place.interpolate({ inputRange: range, outputRange: range, extrapolate: 'clamp' });
}

const styles = StyleSheet.create({
  card: { position: 'absolute', borderRadius: KitRadius.l, backgroundColor: KitColors.N0 },
});

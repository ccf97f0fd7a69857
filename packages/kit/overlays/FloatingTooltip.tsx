/*
 * Draws the label of a tooltip beside its child and follows the child when the page moves. It is
 * open for as long as it is mounted: Escape or a press elsewhere only calls `close`, and the
 * parent has to remove it.
 */
import {
  autoUpdate,
  flip,
  offset,
  shift,
  useDismiss,
  useFloating,
  useInteractions,
} from '@floating-ui/react';
import { StyleSheet, View } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import type { TooltipProps } from './Tooltip';

const placements = {
  'top left': 'top-start',
  'top center': 'top',
  'top right': 'top-end',
  'bottom left': 'bottom-start',
  'bottom center': 'bottom',
  'bottom right': 'bottom-end',
} as const;

interface FloatingTooltipProps extends Omit<TooltipProps, 'children'> {
  child: HTMLElement;
  close(): void;
}

/** The bubble of a `Tooltip`. It has its own file, because the library that places it is large. */
export default function FloatingTooltip({
  child,
  close,
  label,
  maxWidth,
  position = 'top center',
  offsetY = KitSpacing.s,
  keepTooltipInside = false,
}: FloatingTooltipProps) {
  // Without `keepTooltipInside`, the library skips the two false entries, so the bubble keeps its
  // side even where it leaves the window. There is no portal here; "fixed" positions it against
  // the window rather than a scrolling parent.
  const {
    refs: { setFloating },
    floatingStyles,
    context,
  } = useFloating({
    open: true,
    onOpenChange: close,
    elements: { reference: child },
    placement: placements[position],
    strategy: 'fixed',
    middleware: [
      offset(offsetY),
      keepTooltipInside && flip(),
      keepTooltipInside && shift({ padding: KitSpacing.s }),
    ],
    whileElementsMounted: autoUpdate,
  });
  const { getFloatingProps } = useInteractions([useDismiss(context)]);

  return (
    <div
      ref={setFloating}
      {...getFloatingProps()}
      aria-hidden // the child has its own label
      style={{ ...floatingStyles, ...bubble }}>
      <View style={[styles.bubble, { maxWidth }]}>
        <KitText
          white
          semiBold
          fontSize={12}
          lineHeight={16}
          numberOfLines={maxWidth ? undefined : 1}>
          {label}
        </KitText>
      </View>
    </div>
  );
}

/**
 * Spread after the floating styles, so these values win. The mouse reaches what lies under the
 * bubble, and "max-content" lets the text stay on one line unless `maxWidth` limits it.
 */
const bubble = { zIndex: 1000, pointerEvents: 'none', width: 'max-content' } as const;

const styles = StyleSheet.create({
  bubble: {
    paddingHorizontal: KitSpacing.s,
    paddingVertical: KitSpacing.xs,
    borderRadius: KitRadius.s,
    backgroundColor: KitColors.N900,
  },
});

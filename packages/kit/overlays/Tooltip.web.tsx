import {
  autoUpdate,
  flip,
  offset,
  shift,
  useDismiss,
  useFloating,
  useFocus,
  useHover,
  useInteractions,
} from '@floating-ui/react';
import { useState } from 'react';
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

/**
 * Names its child while the mouse is over it or the keyboard has reached it. Rendered beside the
 * child, because a player that fills the screen hides the rest of the page.
 */
export function Tooltip({
  children,
  label,
  maxWidth,
  position = 'top center',
  offsetY = KitSpacing.s,
  keepTooltipInside = false,
}: TooltipProps) {
  const [isOpen, setOpen] = useState(false);
  const {
    refs: { setReference, setFloating },
    floatingStyles,
    context,
  } = useFloating({
    open: isOpen,
    onOpenChange: setOpen,
    placement: placements[position],
    strategy: 'fixed',
    middleware: [
      offset(offsetY),
      keepTooltipInside && flip(),
      keepTooltipInside && shift({ padding: KitSpacing.s }),
    ],
    whileElementsMounted: autoUpdate,
  });
  const { getReferenceProps, getFloatingProps } = useInteractions([
    useHover(context, { mouseOnly: true, move: false }),
    useFocus(context),
    useDismiss(context, { referencePress: true }),
  ]);

  return (
    <>
      <div ref={setReference} {...getReferenceProps()} style={child}>
        {children}
      </div>
      {isOpen && label ? (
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
      ) : null}
    </>
  );
}

const child = { display: 'flex' } as const;
const bubble = { zIndex: 1000, pointerEvents: 'none', width: 'max-content' } as const;

const styles = StyleSheet.create({
  bubble: {
    paddingHorizontal: KitSpacing.s,
    paddingVertical: KitSpacing.xs,
    borderRadius: KitRadius.s,
    backgroundColor: KitColors.N900,
  },
});

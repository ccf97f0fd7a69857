/*
 * Places a popup beside its trigger and keeps it there while the page scrolls or changes its size.
 * The parent owns the open state: the mouse, a click elsewhere, Escape and the content itself only
 * call `change`, and the popup follows when `open` changes. While closed it renders nothing, but
 * its hooks keep running, because they have to notice the mouse over the trigger.
 */
import {
  autoUpdate,
  flip,
  FloatingFocusManager,
  FloatingPortal,
  offset,
  safePolygon,
  shift,
  useDismiss,
  useFloating,
  useHover,
  useInteractions,
} from '@floating-ui/react';
import { type ReactNode, useContext, useEffect, useEffectEvent, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { OnWhite } from '../OnWhite';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '../tokens';
import { createAnimation } from '../touch/feedback';
import type { KitPopupProps } from './KitPopup';
import { onEscape } from './onEscape';
import { OverlayLayers } from './OverlayLayer';

/**
 * "Left" and "right" name the edge that the popup shares with the trigger: "bottom left" lines up
 * the left edges, and the popup extends to the right.
 */
const placements = {
  'bottom left': 'bottom-start',
  'bottom right': 'bottom-end',
  'top left': 'top-start',
  'top right': 'top-end',
} as const;

interface FloatingPopupProps extends Pick<
  KitPopupProps,
  'content' | 'position' | 'contentStyle' | 'zIndex'
> {
  id: string;
  /**
   * Needs an `id` of its own, because the popup takes its label from it.
   */
  trigger: HTMLElement;
  open: boolean;
  change(open: boolean): void;
  /** True if the mouse opens it, and false if it stays until the user clicks elsewhere. */
  followsMouse: boolean;
  /**
   * If true, the first focusable element gets the focus on opening, and the focus goes back on
   * closing. If false, it stays where it is.
   */
  takesFocus: boolean;
}

/** The content of a `KitPopup`. It has its own file, because the library that places it is large. */
export default function FloatingPopup({
  id,
  trigger,
  open,
  change,
  followsMouse,
  takesFocus,
  content,
  position = 'bottom left',
  contentStyle,
  zIndex = 2,
}: FloatingPopupProps) {
  const layers = useContext(OverlayLayers);
  const {
    refs: { setFloating },
    floatingStyles,
    context,
  } = useFloating({
    open,
    onOpenChange: change,
    elements: { reference: trigger },
    placement: placements[position],
    middleware: [offset(KitSpacing.s), flip(), shift({ padding: KitSpacing.s })],
    whileElementsMounted: autoUpdate,
  });
  // `safePolygon` keeps the popup open while the mouse crosses the gap between the trigger and the
  // popup. Escape is switched off here because `onEscape` handles it below.
  const { getFloatingProps } = useInteractions([
    useHover(context, { enabled: followsMouse, handleClose: safePolygon() }),
    useDismiss(context, { escapeKey: false }),
  ]);

  // A mouse that already rests on the trigger doesn't enter it again, so `useHover` could miss it.
  // This asks the browser once instead.
  const openUnderMouse = useEffectEvent(() => {
    if (followsMouse && trigger.matches(':hover')) change(true);
  });
  useEffect(() => openUnderMouse(), []); // the mouse came before this had loaded

  const close = useEffectEvent(() => change(false));
  // Listens only while the popup is open. As `close` is an effect event, a new `change` function
  // from the parent doesn't register the listener again.
  useEffect(() => (open ? onEscape(() => close()) : undefined), [open]);

  return (
    open && (
      <FloatingPortal root={layers.popups}>
        <FloatingFocusManager
          context={context}
          modal={false}
          initialFocus={takesFocus ? 0 : -1}
          returnFocus={takesFocus}>
          <div
            ref={setFloating}
            aria-labelledby={trigger.id}
            style={{ ...floatingStyles, zIndex }}
            {...getFloatingProps({ id, role: 'dialog' })}>
            <Grow style={[styles.content, KitShadow.xl, contentStyle]}>
              <OnWhite>
                {typeof content === 'function' ? content(() => change(false)) : content}
              </OnWhite>
            </Grow>
          </div>
        </FloatingFocusManager>
      </FloatingPortal>
    )
  );
}

/** Fades in and enlarges its content when it mounts. */
function Grow({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  // Starts at 0 on every opening, because the closed popup unmounts this component.
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => createAnimation(progress, 1, 150).start(), [progress]);
  // At a progress of 0.5, the content has 0.9 of its size and half its opacity.
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.8, 1] });
  return (
    <Animated.View style={[style, { opacity: progress, transform: [{ scale }] }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  content: { padding: KitSpacing.l, borderRadius: KitRadius.l, backgroundColor: KitColors.N0 },
});

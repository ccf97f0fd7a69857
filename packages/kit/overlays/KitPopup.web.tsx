import {
  autoUpdate,
  flip,
  FloatingFocusManager,
  FloatingPortal,
  offset,
  safePolygon,
  shift,
  useClick,
  useDismiss,
  useFloating,
  useHover,
  useInteractions,
  useRole,
} from '@floating-ui/react';
import {
  type KeyboardEvent,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useId,
  useState,
} from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { OnWhite } from '../OnWhite';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '../tokens';
import { createAnimation } from '../touch/feedback';
import type { KitPopupProps } from './KitPopup';
import { onEscape } from './onEscape';
import { OverlayLayers } from './OverlayLayer';

const placements = {
  'bottom left': 'bottom-start',
  'bottom right': 'bottom-end',
  'top left': 'top-start',
  'top right': 'top-end',
} as const;

/** Shows `content` beside the children, until the user leaves it or clicks elsewhere. */
export function KitPopup({
  children,
  content,
  triggerType = 'hover',
  position = 'bottom left',
  isOpen,
  setIsOpen,
  contentStyle,
  zIndex = 2,
  ...props
}: KitPopupProps) {
  const [ownIsOpen, setOwnIsOpen] = useState(false);
  const open = isOpen ?? ownIsOpen;
  const triggerId = useId();
  const layers = useContext(OverlayLayers);

  function change(next: boolean) {
    setOwnIsOpen(next);
    if (!next) setIsOpen?.(false);
  }

  const {
    refs: { setReference, setFloating },
    floatingStyles,
    context,
  } = useFloating({
    open,
    onOpenChange: change,
    placement: placements[position],
    middleware: [offset(KitSpacing.s), flip(), shift({ padding: KitSpacing.s })],
    whileElementsMounted: autoUpdate,
  });
  const isHovering = triggerType === 'hover';
  const { getReferenceProps, getFloatingProps } = useInteractions([
    useHover(context, { enabled: isHovering, handleClose: safePolygon() }),
    useClick(context, { toggle: !isHovering }),
    useDismiss(context, { escapeKey: false }),
    useRole(context),
  ]);

  const close = useEffectEvent(() => change(false));
  useEffect(() => (open ? onEscape(() => close()) : undefined), [open]);

  return (
    <>
      <div
        ref={setReference}
        id={triggerId}
        className="button"
        role="button"
        tabIndex={0}
        aria-label={props['aria-label']}
        style={trigger}
        {...getReferenceProps({ onKeyDown: ignoreEnter })}>
        {children}
      </div>
      {open && (
        <FloatingPortal root={layers.popups}>
          <FloatingFocusManager
            context={context}
            modal={false}
            initialFocus={isHovering ? -1 : 0}
            returnFocus={!isHovering}>
            <div
              ref={setFloating}
              aria-labelledby={triggerId}
              style={{ ...floatingStyles, zIndex }}
              {...getFloatingProps()}>
              <Grow style={[styles.content, KitShadow.xl, contentStyle]}>
                <OnWhite>
                  {typeof content === 'function' ? content(() => change(false)) : content}
                </OnWhite>
              </Grow>
            </div>
          </FloatingFocusManager>
        </FloatingPortal>
      )}
    </>
  );
}

/** Enter opens the popup. Without this, it would also add a line break to a text field inside. */
function ignoreEnter(event: KeyboardEvent) {
  if (event.key === 'Enter') event.preventDefault();
}

/** Fades in and enlarges its content when it mounts. */
function Grow({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => createAnimation(progress, 1, 150).start(), [progress]);
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.8, 1] });
  return (
    <Animated.View style={[style, { opacity: progress, transform: [{ scale }] }]}>
      {children}
    </Animated.View>
  );
}

const trigger = {
  display: 'inline-block',
  padding: 0,
  border: 'none',
  background: 'transparent',
  cursor: 'pointer',
} as const;

const styles = StyleSheet.create({
  content: { padding: KitSpacing.l, borderRadius: KitRadius.l, backgroundColor: KitColors.N0 },
});

import { type ReactNode, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

/** The height that the on-screen keyboard covers. On a zoomed page it can't be measured. */
function getCovered({ height, offsetTop, scale }: VisualViewport) {
  return scale > 1 ? 0 : Math.max(0, window.innerHeight - height - offsetTop);
}

const keepFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() };

/**
 * Keeps its children directly above the on-screen keyboard. A press on them leaves the focus in the
 * field, so the keyboard stays open.
 */
export function KitKeyboardAccessoryView({ children }: { children?: ReactNode }) {
  const container = useRef<any>(null);
  const [lift, setLift] = useState(0);

  useEffect(() => {
    const viewport = window.visualViewport;
    if (!viewport) return;
    const update = () => {
      const covered = getCovered(viewport);
      const below = window.innerHeight - container.current.getBoundingClientRect().bottom;
      // without a keyboard nothing moves, even if the row is below the visible part of the page
      setLift(covered && Math.max(0, covered - below));
    };
    viewport.addEventListener('resize', update);
    viewport.addEventListener('scroll', update);
    return () => {
      viewport.removeEventListener('resize', update);
      viewport.removeEventListener('scroll', update);
    };
  }, []);

  return (
    <View ref={container} {...keepFocus}>
      <View style={{ transform: [{ translateY: -lift }] }}>{children}</View>
    </View>
  );
}

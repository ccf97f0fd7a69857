import { type ReactNode, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

/** How much of the page's bottom the on-screen keyboard covers. A page that is zoomed in tells nothing. */
function getCovered({ height, offsetTop, scale }: VisualViewport) {
  return scale > 1 ? 0 : Math.max(0, window.innerHeight - height - offsetTop);
}

const keepFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() };

/** Stays on top of the on-screen keyboard. A press leaves the focus in the field, and so the keyboard open. */
export function KitKeyboardAccessoryView({ children }: { children?: ReactNode }) {
  const place = useRef<any>(null);
  const [lift, setLift] = useState(0);

  useEffect(() => {
    const viewport = window.visualViewport;
    if (!viewport) return;
    const follow = () => {
      const covered = getCovered(viewport);
      const below = window.innerHeight - place.current.getBoundingClientRect().bottom;
      // without a keyboard the row stays in its place, also one that people have yet to scroll to
      setLift(covered && Math.max(0, covered - below));
    };
    viewport.addEventListener('resize', follow);
    viewport.addEventListener('scroll', follow);
    return () => {
      viewport.removeEventListener('resize', follow);
      viewport.removeEventListener('scroll', follow);
    };
  }, []);

  return (
    <View ref={place} {...keepFocus}>
      <View style={{ transform: [{ translateY: -lift }] }}>{children}</View>
    </View>
  );
}

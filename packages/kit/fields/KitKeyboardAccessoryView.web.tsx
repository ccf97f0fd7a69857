import { type ReactNode, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { watchKeyboard } from './watchKeyboard';

const keepFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() };

/**
 * Keeps its children directly above the on-screen keyboard. A press on them leaves the focus in the
 * field, so the keyboard stays open.
 */
export function KitKeyboardAccessoryView({ children }: { children?: ReactNode }) {
  const container = useRef<any>(null);
  const [lift, setLift] = useState(0);

  useEffect(
    () =>
      watchKeyboard(covered => {
        const below = window.innerHeight - container.current.getBoundingClientRect().bottom;
        // without a keyboard nothing moves, even if the row is below the visible part of the page
        setLift(covered && Math.max(0, covered - below));
      }),
    [],
  );

  return (
    <View ref={container} {...keepFocus}>
      <View style={{ transform: [{ translateY: -lift }] }}>{children}</View>
    </View>
  );
}

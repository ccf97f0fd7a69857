/*
 * Follows a finger with the browser's touch events. A touch start notes where a pull could begin,
 * the moves decide once whether it is one and then write its length to `pulled`, and the end
 * reports whether it was a swipe. `start` is undefined while the gesture belongs to something
 * else, and `distance` is 0 until the pull has been recognised.
 */
import { useEffect, useEffectEvent, useRef } from 'react';

import { isSwipe } from './isSwipe';
import type { SwipeDownProps } from './SwipeDown';

/** Lets a finger pull its content down, unless the gesture scrolls something inside. */
export function SwipeDown({ isEnabled, pulled, onRelease, children }: SwipeDownProps) {
  const ref = useRef<HTMLDivElement>(null);
  const release = useEffectEvent(onRelease);

  useEffect(() => {
    if (!isEnabled) return;
    const view = ref.current!;
    let start: { x: number; y: number; at: number } | undefined;
    let distance = 0;

    function touched({ target, touches, timeStamp }: TouchEvent) {
      const { clientX, clientY } = touches[0];
      distance = 0;
      start = isScrolled(target as Element, view)
        ? undefined
        : { x: clientX, y: clientY, at: timeStamp };
    }

    function moved(event: TouchEvent) {
      if (!start) return;
      const { clientX, clientY } = event.touches[0];
      const down = clientY - start.y;
      const aside = Math.abs(clientX - start.x);
      if (!distance) {
        if (Math.max(aside, Math.abs(down)) < 5) return; // too short to know the direction
        // A move up ends here too, because `down` is then negative and `aside` is not.
        if (aside > down || event.defaultPrevented || !event.cancelable) {
          start = undefined;
          return;
        }
      }
      event.preventDefault(); // or the browser would scroll or reload the page
      // At least 1, because 0 would mean that the direction is still unknown. A finger that
      // returns above its start still holds the content.
      distance = Math.max(1, down);
      pulled.setValue(distance);
    }

    function released({ timeStamp }: TouchEvent) {
      // The speed is the average since the touch began: 60 points in 100 ms give 0.6, a swipe, but
      // in 300 ms only 0.2. A tap has no distance and reports nothing.
      if (start && distance) release(isSwipe(distance, distance / (timeStamp - start.at)));
      start = undefined;
    }

    const listening = new AbortController();
    const { signal } = listening;
    view.addEventListener('touchstart', touched, { signal, passive: true });
    // In a passive listener `preventDefault` would have no effect.
    view.addEventListener('touchmove', moved, { signal, passive: false });
    view.addEventListener('touchend', released, { signal });
    view.addEventListener('touchcancel', released, { signal });
    return () => listening.abort();
  }, [isEnabled, pulled]);

  return (
    <div ref={ref} style={{ display: 'contents' }}>
      {children}
    </div>
  );
}

/** Whether the element, or a parent of it inside the view, is scrolled down. */
function isScrolled(element: Element | null, view: Element): boolean {
  if (!element || element === view) return false;
  return element.scrollTop > 0 || isScrolled(element.parentElement, view);
}

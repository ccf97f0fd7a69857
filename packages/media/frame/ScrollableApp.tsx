/*
 * Connects a scroll view to the backdrop behind the status bar through one shared animated value:
 * scrolling writes the vertical offset to it, and the backdrop reads it.
 */
import { type ReactNode, useState } from 'react';
import { Animated, type ScrollViewProps } from 'react-native';

import { usePageEnd } from '~/kit/layout/usePageEnd';
import { KitSpacing } from '~/kit/tokens';
import { useNativeDriver } from '~/kit/touch/feedback';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { StatusBarBackdrop } from './StatusBarBackdrop';

interface ScrollableAppProps {
  /**
   * Runs in addition to the update of the shared position, as the listener of the animated event.
   */
  onScroll?: NonNullable<ScrollViewProps['onScroll']>;
  children: ReactNode;
}

/** Creates a scroll handler that sets `position`. */
const follow = (position: Animated.Value, onScroll: ScrollableAppProps['onScroll']) =>
  Animated.event([{ nativeEvent: { contentOffset: { y: position } } }], {
    useNativeDriver,
    listener: onScroll as (event: unknown) => void,
  });

/** Fills the screen and scrolls its content. */
export function ScrollableApp({ onScroll, children }: ScrollableAppProps) {
  const colors = useSchemeColors();
  const end = usePageEnd(KitSpacing.xxxl);
  // Created once and kept for the component's life. A new value on each render would start at 0
  // again and lose the current offset.
  const [scrollPosition] = useState(() => new Animated.Value(0));
  return (
    <StatusBarBackdrop scrollPosition={scrollPosition}>
      <Animated.ScrollView
        onScroll={follow(scrollPosition, onScroll)}
        scrollEventThrottle={16}
        style={{ backgroundColor: colors.background }}
        contentContainerStyle={end}>
        {children}
      </Animated.ScrollView>
    </StatusBarBackdrop>
  );
}

import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** So early that the next rows have often loaded when the user reaches the end. */
const earlyBy = 400;

/**
 * Whether a page is scrolled to its end. Pass `onScroll` to the scroll view of the page. At the end,
 * `scrolledToEnd` is the height of the page, because people can jump from one end to the next when the
 * page has grown. Otherwise it is 0.
 */
export function useScrolledToEnd() {
  const [scrolledToEnd, setScrolledToEnd] = useState(0);

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const left = contentSize.height - layoutMeasurement.height - contentOffset.y;
    setScrolledToEnd(last => {
      if (left > earlyBy) return 0;
      // a loader or a button below the list is no new end
      const isSameEnd = last > 0 && contentSize.height < last + earlyBy;
      return isSameEnd ? last : contentSize.height;
    });
  }

  return { onScroll, scrolledToEnd };
}

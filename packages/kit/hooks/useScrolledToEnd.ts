import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** So early that the next rows have often loaded when the user reaches the end. */
const earlyBy = 400;

/** Whether a page is scrolled to its end. Pass `onScroll` to the scroll view of the page. */
export function useScrolledToEnd() {
  const [scrolledToEnd, setScrolledToEnd] = useState(false);

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const left = contentSize.height - layoutMeasurement.height - contentOffset.y;
    setScrolledToEnd(left <= earlyBy);
  }

  return { onScroll, scrolledToEnd };
}

import type { FlatList } from 'react-native';

interface ScrollView {
  getInnerViewNode?(): unknown;
  getScrollRef?(): unknown;
}

/** The private list inside a `FlatList`. */
interface VirtualizedList {
  setupWebWheelHandler(): void;
}

/**
 * Fixes two faults of react-native-web in a list that contains other lists, or is inside another one.
 *
 * An inner list renders only the rows near the visible part, so it measures its position in the outer
 * list. Without the fix, the position would be relative to the window instead of the content, and the
 * list would render more and more invisible rows while the user scrolls.
 *
 * To support the mouse wheel in inverted lists, the library waits for the scroll view of each list. An
 * inner list has none, so its timer would run 20 times a second, even after unmounting.
 */
export function fixNestedLists(list: FlatList<any>) {
  const scrollView = list.getNativeScrollRef() as unknown as ScrollView;
  if (scrollView.getInnerViewNode) {
    scrollView.getScrollRef = scrollView.getInnerViewNode;
  } else {
    const { _listRef } = list as unknown as { _listRef: VirtualizedList };
    _listRef.setupWebWheelHandler = () => {};
  }
}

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
 * A list inside another one draws what is near the window, and asks the outer one where it stands
 * itself. In browsers it would measure from the window, not from the start of the content, and draw
 * ever farther ahead of people who scroll.
 *
 * The library also looks for the inner list's scroll view, to support the mouse wheel in inverted
 * lists. An inner list has none, so its timer would run 20 times a second, even after unmounting.
 */
export function helpListsInside(list: FlatList<any>) {
  const scrollView = list.getNativeScrollRef() as unknown as ScrollView;
  if (scrollView.getInnerViewNode) {
    scrollView.getScrollRef = scrollView.getInnerViewNode;
  } else {
    const { _listRef } = list as unknown as { _listRef: VirtualizedList };
    _listRef.setupWebWheelHandler = () => {};
  }
}

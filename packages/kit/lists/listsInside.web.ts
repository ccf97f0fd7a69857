import type { FlatList } from 'react-native';

interface ScrollView {
  getInnerViewNode?(): unknown;
  getScrollRef?(): unknown;
}

/** The part of the library's list that `FlatList` keeps to itself. */
interface VirtualizedList {
  setupWebWheelHandler(): void;
}

/**
 * A list inside another one draws what is near the window, and asks the outer one where it stands
 * itself. In browsers it would measure from the window, not from the start of the content, and draw
 * ever farther ahead of people who scroll.
 *
 * The inner list has no scroll view of its own. The library waits for one, to turn the mouse wheel of
 * inverted lists round: 20 times a second, for ever, also after people have left the page.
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

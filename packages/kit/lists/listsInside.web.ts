import type { FlatList } from 'react-native';

interface ScrollView {
  getInnerViewNode?(): unknown;
  getScrollRef?(): unknown;
}

/**
 * A list inside another one draws what is near the window, and asks the outer one where it stands
 * itself. In browsers it would measure from the window, not from the start of the content, and draw
 * ever farther ahead of people who scroll.
 */
export function helpListsInside(list: FlatList<any>) {
  const scrollView = list.getNativeScrollRef() as unknown as ScrollView;
  if (scrollView.getInnerViewNode) scrollView.getScrollRef = scrollView.getInnerViewNode;
}

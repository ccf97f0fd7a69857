import {
  type ComponentRef,
  type ReactNode,
  useDeferredValue,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';

import { snapToPages } from '~/kit/lists/Page';

interface ChapterPagerProps {
  /** The number of pages. */
  chapters: number;
  /** The page to show, from 1. */
  chapter: number;
  pageWidth: number;
  /** Called when the user has turned to another page. */
  onChapterChange(chapter: number): void;
  renderChapter(chapter: number): ReactNode;
}

/** A page counts as turned when it fills this part of the pager. */
const visiblePart = 0.95;

/** The pager has come to rest when its last scroll event is this old. */
const restMs = 80;

const isSamePlace = (offset: number, target: number, pageWidth: number) =>
  Math.abs(offset - target) <= pageWidth * (1 - visiblePart);

/** In browsers, the Tab key would turn to the next page before it reaches the bar below. */
const skipWithTabKey = (isSkipped: boolean) => (page: unknown) =>
  void (page as HTMLElement | null)?.toggleAttribute?.('inert', isSkipped);

/** In browsers, the focus follows to a new page, so that the arrow keys can turn the next one. */
function moveFocus(view: unknown) {
  const pager = view as HTMLElement;
  if (!pager.querySelector?.('[inert] :focus')) return; // always on phones
  const areas = Array.from(pager.querySelectorAll<HTMLElement>('[tabindex="0"]'));
  areas.find(area => !area.closest('[inert]'))?.focus({ preventScroll: true });
}

/**
 * The chapters of a book, side by side. It renders only the current page and its neighbours, and new
 * neighbours only after a page was turned, so that the pages move smoothly.
 */
export function ChapterPager({
  chapters,
  chapter,
  pageWidth,
  onChapterChange,
  renderChapter,
}: ChapterPagerProps) {
  const pager = useRef<ComponentRef<typeof ScrollView>>(null);
  const offset = useRef(0);
  // deferred, because rendering other pages would delay the reaction to the user
  const middle = useDeferredValue(chapter);
  const target = (middle - 1) * pageWidth;
  // phones need the first offset before the pages have a layout
  const [contentOffset] = useState({ x: target, y: 0 });

  useLayoutEffect(() => {
    // after a swipe the pager is already at this page, and `scrollTo` would interrupt the animation
    if (!isSamePlace(offset.current, target, pageWidth))
      pager.current?.scrollTo({ x: target, animated: false });
  }, [target, pageWidth]);

  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(resting.current), []);

  function followSwipe(x: number) {
    offset.current = x;
    clearTimeout(resting.current);
    // new pages during the movement would make it stutter, and browsers would turn two pages
    resting.current = setTimeout(() => {
      const index = Math.round(x / pageWidth);
      const isTurned = isSamePlace(x, index * pageWidth, pageWidth);
      if (isTurned && index + 1 !== chapter) onChapterChange(index + 1);
    }, restMs);
  }

  useLayoutEffect(() => moveFocus(pager.current), [middle]);
  const first = Math.max(1, middle - 1);
  const last = Math.min(chapters, middle + 1);
  const rendered = Array.from({ length: last - first + 1 }, (_, index) => first + index);
  return (
    <ScrollView
      ref={pager}
      horizontal
      // browsers would also stop between the pages, in the space for those that aren't rendered
      pagingEnabled={Platform.OS !== 'web'}
      contentOffset={contentOffset}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => followSwipe(nativeEvent.contentOffset.x)}
      style={[styles.fill, snapToPages]}>
      <View style={{ width: (first - 1) * pageWidth }} />
      {rendered.map(number => (
        <View
          key={number}
          ref={skipWithTabKey(number !== middle)}
          style={[styles.page, { width: pageWidth }]}>
          {renderChapter(number)}
        </View>
      ))}
      <View style={{ width: (chapters - last) * pageWidth }} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: {
    height: '100%',
    // in browsers, a fast swipe would skip pages
    ...Platform.select({ web: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object }),
  },
});

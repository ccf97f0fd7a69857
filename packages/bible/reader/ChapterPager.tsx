import { type ComponentRef, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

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

/**
 * The chapters of a book, side by side. Only the current page and its neighbours have content, and
 * new neighbours don't appear before a page is turned. So the pages move smoothly.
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
  const target = (chapter - 1) * pageWidth;
  // phones need the first offset before the pages have a layout
  const [contentOffset] = useState({ x: target, y: 0 });

  const isNear = (distance: number) => Math.abs(distance) <= pageWidth * (1 - visiblePart);

  useLayoutEffect(() => {
    if (!isNear(offset.current - target)) pager.current?.scrollTo({ x: target, animated: false });
  });

  function followSwipe(x: number) {
    offset.current = x;
    const page = Math.round(x / pageWidth);
    if (isNear(x - page * pageWidth) && page + 1 !== chapter) onChapterChange(page + 1);
  }

  return (
    <ScrollView
      ref={pager}
      horizontal
      pagingEnabled
      contentOffset={contentOffset}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => followSwipe(nativeEvent.contentOffset.x)}
      style={styles.fill}>
      {Array.from({ length: chapters }, (_, index) => index + 1).map(number => (
        <View key={number} style={[styles.page, { width: pageWidth }]}>
          {Math.abs(number - chapter) <= 1 && renderChapter(number)}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, page: { height: '100%' } });

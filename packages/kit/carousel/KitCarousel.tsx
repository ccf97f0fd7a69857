/*
 * Lays its children out in a horizontal scroll view and keeps the index of the nearest card in
 * `page`, which decides the bright dot. That index changes only through scroll events: a press on
 * a dot just scrolls the row, and the events that follow update `page`. With fewer than two cards,
 * scrolling is off and there are no dots.
 */
import { Children, type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { Platform, Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { KitColors, KitRadius, KitSpacing } from '../tokens';

interface KitCarouselProps {
  /**
   * Must equal the distance between the starts of two neighbouring cards, since snapping, the page
   * index and the dots' scroll targets are multiples of it.
   */
  cardWidth: number;
  children?: ReactNode;
}

/** A row of cards that scrolls sideways and stops at one card at a time. */
export function KitCarousel({ cardWidth, children }: KitCarouselProps) {
  const [page, setPage] = useState(0);
  const cards = useRef<ComponentRef<typeof ScrollView>>(null);
  // `toArray` drops null, undefined and booleans, so a conditional child that is absent gets no
  // dot.
  const pages = Children.toArray(children);
  const hasMore = pages.length > 1;

  return (
    <>
      <ScrollView
        ref={cards}
        horizontal
        decelerationRate="fast"
        snapToInterval={cardWidth}
        pagingEnabled={Platform.OS === 'web'} // react-native-web ignores snapToInterval
        showsHorizontalScrollIndicator={false}
        scrollEnabled={hasMore}
        tabIndex={hasMore ? 0 : undefined}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) =>
          setPage(Math.round(nativeEvent.contentOffset.x / cardWidth))
        }>
        {children}
      </ScrollView>
      {hasMore && (
        <View style={styles.dots}>
          {pages.map((_, index) => (
            <Pressable
              key={index}
              // only for the mouse: touch, keyboards and screen readers scroll the cards themselves
              aria-hidden
              tabIndex={-1}
              onPress={() => cards.current?.scrollTo({ x: index * cardWidth })}
              style={styles.target}>
              <View testID="dot" style={[styles.dot, index === page && styles.current]} />
            </Pressable>
          ))}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  dots: {
    flexDirection: 'row',
    justifyContent: 'center',
    marginTop: KitSpacing.s,
    marginBottom: -KitSpacing.l,
  },
  target: { padding: 5 },
  dot: {
    width: 8,
    height: 8,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N0,
    opacity: 0.5,
  },
  current: { opacity: 1 },
});

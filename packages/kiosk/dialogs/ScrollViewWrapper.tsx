/*
 * Collects the sizes and the scroll position from three separate events and reports after each
 * whether the end of the content is in sight.
 */
import { useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

interface ScrollViewWrapperProps extends ScrollViewProps {
  /** Told whether the end of the content is visible, after each change. */
  onEndReached?(atEnd: boolean): void;
}

export function ScrollViewWrapper({ onEndReached, ...props }: ScrollViewWrapperProps) {
  const measures = useRef({ height: 0, contentHeight: 0, offset: 0 });

  // Each event knows one value only, so it is merged into the last known others. Before the first
  // layout the height is 0 and nothing is reported. With a height of 300 and a content of 500, an
  // offset of 199 already counts as the end: 300 + 199 + 1 = 500.
  function measure(change: Partial<typeof measures.current>) {
    const { height, contentHeight, offset } = Object.assign(measures.current, change);
    // sizes on the screen are rounded
    if (height) onEndReached?.(height + offset + 1 >= contentHeight);
  }

  return (
    <ScrollView
      scrollEventThrottle={100}
      onLayout={({ nativeEvent }) => measure({ height: nativeEvent.layout.height })}
      onContentSizeChange={(_, contentHeight) => measure({ contentHeight })}
      onScroll={({ nativeEvent }) => measure({ offset: nativeEvent.contentOffset.y })}
      {...props}
    />
  );
}

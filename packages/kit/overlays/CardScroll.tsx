import { useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

/** The scroll view of a card. When its content is too long, the keyboard can scroll it, too. */
export function CardScroll(props: ScrollViewProps) {
  const [height, setHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  const isLong = props.scrollEnabled && contentHeight > height;
  return (
    <ScrollView
      tabIndex={isLong ? 0 : undefined}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onContentSizeChange={(_, newHeight) => setContentHeight(newHeight)}
      {...props}
    />
  );
}

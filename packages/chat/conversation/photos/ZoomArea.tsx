/*
 * Wraps a picture in a zoomable view that fills its parent, and passes on downward swipes while it
 * ignores those in other directions.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ResumableZoom } from 'react-native-zoom-toolkit';

export interface ZoomAreaProps {
  onSwipeDown(): void;
  children: ReactNode;
}

/** Lets people zoom and move a picture with their fingers. */
export const ZoomArea = ({ onSwipeDown, children }: ZoomAreaProps) => (
  <View style={styles.area}>
    <ResumableZoom onSwipe={direction => direction === 'down' && onSwipeDown()}>
      {children}
    </ResumableZoom>
  </View>
);

const styles = StyleSheet.create({ area: { flex: 1 } });

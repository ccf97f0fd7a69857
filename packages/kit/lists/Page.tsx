import type { ReactNode } from 'react';
import { Platform, View } from 'react-native';

/**
 * A page of a horizontal list. Browsers snap to the start of each page. Phones snap to multiples of one
 * width, which a page reports with `onLength`.
 */
export function Page(props: { onLength?(length: number): void; children: ReactNode }) {
  const { onLength, children } = props;
  return (
    <View style={page} onLayout={onLength && (event => onLength(event.nativeEvent.layout.width))}>
      {children}
    </View>
  );
}

/** Props for a list that snaps to pages of this width on phones. */
export const snapEvery = (length?: number) => ({
  snapToInterval: length,
  decelerationRate: 'fast' as const,
  disableIntervalMomentum: true,
});

const inBrowsers = (style: object) => (Platform.OS === 'web' ? style : undefined);

export const snapToPages = inBrowsers({ scrollSnapType: 'x mandatory' });
const page = inBrowsers({ scrollSnapAlign: 'start' });

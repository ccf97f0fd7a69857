import type { ReactNode } from 'react';
import { Platform, View } from 'react-native';

/**
 * A page of a horizontal list. Browsers stop where a page begins; phones stop after each length
 * of a page, which therefore one page has to tell.
 */
export function Page(props: { onLength?(length: number): void; children: ReactNode }) {
  const { onLength, children } = props;
  return (
    <View style={page} onLayout={onLength && (event => onLength(event.nativeEvent.layout.width))}>
      {children}
    </View>
  );
}

/** Properties of a list that stops at its pages. */
export const stoppingEach = (length?: number) => ({
  snapToInterval: length,
  decelerationRate: 'fast' as const,
  disableIntervalMomentum: true,
});

const inBrowsers = (style: object) => (Platform.OS === 'web' ? style : undefined);

export const stopAtPages = inBrowsers({ scrollSnapType: 'x mandatory' });
const page = inBrowsers({ scrollSnapAlign: 'start' });

import { type ReactNode, useState } from 'react';
import { Animated, type ScrollViewProps, StyleSheet } from 'react-native';

import { KitSpacing } from '~/kit/tokens';
import { useNativeDriver } from '~/kit/touch/feedback';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { StatusBarBackdrop } from './StatusBarBackdrop';

interface ScrollableAppProps {
  onScroll?: NonNullable<ScrollViewProps['onScroll']>;
  children: ReactNode;
}

/** Stands outside the component, because the React Compiler takes the name for that of a hook. */
const driver = { useNativeDriver };

/** Fills the screen and scrolls its content. */
export function ScrollableApp({ onScroll, children }: ScrollableAppProps) {
  const colors = useSchemeColors();
  const [scrollPosition] = useState(() => new Animated.Value(0));
  const followScrolling = Animated.event(
    [{ nativeEvent: { contentOffset: { y: scrollPosition } } }],
    { ...driver, listener: onScroll as (event: unknown) => void },
  );
  return (
    <StatusBarBackdrop scrollPosition={scrollPosition}>
      <Animated.ScrollView
        onScroll={followScrolling}
        scrollEventThrottle={16}
        style={{ backgroundColor: colors.background }}
        contentContainerStyle={styles.content}>
        {children}
      </Animated.ScrollView>
    </StatusBarBackdrop>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: KitSpacing.xxxl } });

/*
 * Draws a mock browser window and plays one three-second animation in it. A single animated value
 * runs from 0 to 1, and the size of the code as well as the opacity and position of the bar are
 * derived from it, so they can't drift apart. The window is hidden from screen readers.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { KitIcon } from '~/kit/KitComponents';
import { useSizeClass, WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { useNativeDriver } from '~/kit/touch/feedback';

const durationMs = 3000;
/** How far the bar reaches beyond the code. */
const reach = 12;

/** Shows once how it works: a code appears in a browser window, and a bar of light reads it. */
export function QRAnimation() {
  const { windowHeight } = useSizeClass();
  const codeSize = windowHeight < WindowSizeMin.M ? 90 : 150;
  // Kept in state so that a new render, such as after a change of window height, goes on with the
  // same value and doesn't start again.
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Linear, so the fractions below are plain shares of the time: 0.5 is 1500 ms.
    const easing = Easing.linear;
    const play = Animated.timing(progress, {
      toValue: 1,
      duration: durationMs,
      easing,
      useNativeDriver,
    });
    play.start();
    return () => play.stop();
  }, [progress]);

  // Without the clamp the last slope would go on, and the code would shrink to a scale of about
  // 0.12 by the end.
  const through = (inputRange: number[], outputRange: number[]) =>
    progress.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
  // Grows to 1.08 by 480 ms and settles at its real size by 690 ms, before the bar appears at 900
  // ms.
  const code = { transform: [{ scale: through([0, 0.16, 0.23], [0, 1.08, 1]) }] };
  // The bar starts 6 above the code. With a code of 150 it travels 162 down, ends 6 below the
  // code, and returns before it has faded out.
  const bar = {
    opacity: through([0.3, 0.34, 0.74, 0.78], [0, 1, 1, 0]),
    transform: [{ translateY: through([0.32, 0.54, 0.76], [0, codeSize + reach, 0]) }],
  };
  return (
    <View aria-hidden style={styles.window}>
      <View style={styles.titleBar}>
        {[0, 1, 2].map(button => (
          <View key={button} style={styles.windowButton} />
        ))}
      </View>
      <View style={styles.content}>
        <Animated.View style={code}>
          <KitIcon name="qr-code" size={codeSize} color={KitColors.N900} />
        </Animated.View>
        <Animated.View style={[styles.bar, bar]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: {
    width: 480,
    maxWidth: '100%',
    overflow: 'hidden',
    borderWidth: 2,
    borderColor: KitColors.N100,
    borderRadius: KitRadius.xl,
  },
  titleBar: {
    flexDirection: 'row',
    gap: KitSpacing.s,
    padding: KitSpacing.m,
    backgroundColor: KitColors.N75,
  },
  windowButton: { width: 10, height: 10, borderRadius: 5, backgroundColor: KitColors.N200 },
  content: { alignItems: 'center', paddingVertical: KitSpacing.l },
  bar: {
    position: 'absolute',
    top: KitSpacing.l - reach / 2,
    width: 200,
    height: 4,
    borderRadius: 2,
    backgroundColor: KitColors.brand,
    boxShadow: '0px 0px 16px rgba(79, 99, 255, 0.7)',
  },
});

/*
 * Draws a printer from plain views and slides a label out from under it a single time after mount.
 * The label sits in a box that clips its overflow and starts one label height above that box, so
 * it stays out of sight until the offset reaches 0. The whole scene is hidden from screen readers,
 * as it carries no information.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { useNativeDriver } from '~/kit/touch/feedback';

/**
 * Start offset, label and clipping box share this height: with a smaller offset, part of the label
 * would show before the slide begins.
 */
const labelHeight = 72;

/** Shows once how a label slides out of a printer. */
export function PrintAnimation({ style }: { style?: StyleProp<ViewStyle> }) {
  // Made once by the initializer, because the effect depends on it and a new value would restart
  // the slide.
  const [offset] = useState(() => new Animated.Value(-labelHeight));
  useEffect(() => {
    const easing = Easing.inOut(Easing.quad);
    const play = Animated.timing(offset, {
      toValue: 0,
      delay: 450,
      duration: 800,
      easing,
      useNativeDriver,
    });
    play.start();
    // Unmounting during the delay or the slide ends the animation.
    return () => play.stop();
  }, [offset]);

  return (
    <View aria-hidden style={[styles.scene, style]}>
      <View style={styles.printer}>
        <View style={styles.light} />
        <View style={styles.slot} />
      </View>
      <View style={styles.below}>
        <Animated.View style={[styles.label, { transform: [{ translateY: offset }] }]}>
          <View style={styles.name} />
          <View style={styles.line} />
          <View style={[styles.line, styles.shortLine]} />
        </Animated.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  scene: { alignItems: 'center' },
  printer: {
    width: '100%',
    height: 110,
    justifyContent: 'space-between',
    padding: KitSpacing.l,
    paddingBottom: KitSpacing.s,
    borderRadius: KitRadius.xl,
    backgroundColor: KitColors.N800,
  },
  light: { width: 10, height: 10, borderRadius: 5, backgroundColor: KitColors.N0 },
  slot: { height: 8, borderRadius: 4, backgroundColor: KitColors.N1000 },
  below: { width: '80%', height: labelHeight + KitSpacing.m, overflow: 'hidden' },
  label: {
    height: labelHeight,
    gap: KitSpacing.s,
    padding: KitSpacing.m,
    borderBottomLeftRadius: KitRadius.m,
    borderBottomRightRadius: KitRadius.m,
    backgroundColor: KitColors.N0,
    boxShadow: '0px 4px 8px rgba(0, 0, 0, 0.12)',
  },
  name: { width: '50%', height: 14, borderRadius: 4, backgroundColor: KitColors.N900 },
  line: { height: 6, borderRadius: 3, backgroundColor: KitColors.N200 },
  shortLine: { width: '70%' },
});

/*
 * Draws the loader from two clipped half rings, driven by two animated values. `timer` runs from 0
 * to 1 in an endless loop and sets both the shared rotation and the sweep of each half ring, while
 * `fade` is the opacity of the whole. The effect on `animating` starts and stops both. The angles
 * of the sweeps are calculated once, when the module loads.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { useNativeDriver } from '../touch/feedback';

export interface HalfRingsProps {
  diameter: number;
  color?: string;
  animating: boolean;
  hidesWhenStopped: boolean;
}

/**
 * An endless animation that counted as an interaction would hold up work that waits for
 * interactions to end.
 */
const options = { isInteraction: false, useNativeDriver };

/** The animation of the loader: two half rings that rotate while they open and close. */
export function HalfRings({ diameter, color, animating, hidesWhenStopped }: HalfRingsProps) {
  const [fade] = useState(() => new Animated.Value(0));
  const [timer] = useState(() => new Animated.Value(0));
  const [rotation] = useState(() =>
    Animated.loop(
      Animated.timing(timer, { toValue: 1, duration: 3000, easing: Easing.linear, ...options }),
    ),
  );

  useEffect(() => {
    const fadeTo = (toValue: number, duration: number) =>
      Animated.timing(fade, { toValue, duration, ...options });

    if (animating) {
      fadeTo(1, 300).start();
      rotation.reset(); // a stopped loop only starts again after a reset
      rotation.start();
    } else if (hidesWhenStopped) {
      // If the loader starts again within these 200 ms, the new fade interrupts this one,
      // `finished` is false, and the rotation goes on.
      fadeTo(0, 200).start(({ finished }) => finished && rotation.stop());
    } else {
      // The rings stay visible at their last angle. A loader that has never started keeps its
      // opacity of 0.
      rotation.stop();
    }
    // eslint-disable-next-line react-hooks/exhaustive-deps -- runs only when `animating` changes
  }, [animating]);

  useEffect(() => () => rotation.stop(), [rotation]);

  // From 45 to 765 degrees is exactly two turns, so the loop restarts without a jump.
  const rotate = timer.interpolate({ inputRange: [0, 1], outputRange: ['45deg', '765deg'] });
  const whole = { width: diameter, height: diameter };
  const half = { width: diameter, height: diameter / 2, overflow: 'hidden' as const };
  const ring = {
    ...whole,
    borderColor: color,
    borderWidth: diameter / 9,
    borderRadius: diameter / 2,
  };

  return (
    <Animated.View style={{ ...whole, opacity: fade }}>
      {sweeps.map((sweep, index) => {
        // The second ring is clipped to the lower half. With a diameter of 48, its window moves
        // down by 24 and its content up by 24, so both rings turn around the same centre.
        const top = index * (diameter / 2);
        return (
          <View key={index} style={[StyleSheet.absoluteFill, styles.center]}>
            <Animated.View style={{ ...whole, transform: [{ rotate }] }}>
              <View style={{ ...half, top }}>
                <Animated.View
                  style={{
                    ...whole,
                    top: -top,
                    transform: [{ rotate: timer.interpolate(sweep) }],
                  }}>
                  <View style={half}>
                    <View style={ring} />
                  </View>
                </Animated.View>
              </View>
            </Animated.View>
          </View>
        );
      })}
    </Animated.View>
  );
}

const ease = Easing.bezier(0.4, 0, 0.7, 1);
/**
 * One step for each frame of 3 seconds at 60 frames per second. Dividing by 179 makes the last
 * step exactly 1.
 */
const frames = Array.from({ length: 180 }, (_, frame) => frame / 179);

/** The angle of a half ring: it opens in the first half of a turn and closes in the second. */
const sweep = (direction: 1 | -1, offset: number) => ({
  inputRange: frames,
  outputRange: frames.map(time => {
    // Progress rises to 1 in the middle and falls back to 0. The first half ring thus goes from
    // -165 degrees to about -15 and back, the second from 345 to about 195 and back.
    const progress = time < 0.5 ? 2 * time : 2 - 2 * time;
    return `${direction * 150 * ease(progress) + offset}deg`;
  }),
});
const sweeps = [sweep(1, -165), sweep(-1, 345)];

const styles = StyleSheet.create({ center: { alignItems: 'center', justifyContent: 'center' } });

import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { FadeIn } from '../animation/FadeIn';
import type { HalfRingsProps } from './HalfRings';

/**
 * The animation of the loader: two half rings that rotate while they open and close. CSS animates
 * them, because React Native's animations re-render for each frame in browsers. React would then
 * restart the rendering of a large page again and again.
 */
export function HalfRings({ diameter, color, animating, hidesWhenStopped }: HalfRingsProps) {
  const [hasStarted, setStarted] = useState(animating);
  if (animating && !hasStarted) setStarted(true);
  const isVisible = animating || (hasStarted && !hidesWhenStopped);

  const state = { animationPlayState: animating ? 'running' : 'paused' } as ViewStyle;
  const whole = { width: diameter, height: diameter };
  const half = { width: diameter, height: diameter / 2, overflow: 'hidden' as const };
  const ring = {
    ...whole,
    borderColor: color,
    borderWidth: diameter / 9,
    borderRadius: diameter / 2,
  };

  return (
    <FadeIn style={[whole, { opacity: isVisible ? 1 : 0 }]}>
      {sweeps.map((sweep, index) => {
        const top = index * (diameter / 2);
        return (
          <View key={index} style={[StyleSheet.absoluteFill, whole, styles.turn, state]}>
            <View style={[half, { top }]}>
              <View style={[whole, { top: -top }, sweep, state]}>
                <View style={half}>
                  <View style={ring} />
                </View>
              </View>
            </View>
          </View>
        );
      })}
    </FadeIn>
  );
}

const rotated = (degrees: number) => ({ transform: `rotate(${degrees}deg)` });

/** A half ring opens in the first half of a turn and closes in the second. */
const sweep = (direction: 1 | -1, offset: number) =>
  ({
    animationDuration: '1.5s',
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'cubic-bezier(0.4, 0, 0.7, 1)',
    animationKeyframes: { from: rotated(offset), to: rotated(direction * 150 + offset) },
  }) as unknown as ViewStyle;

// react-native-web supports keyframes only in a style sheet
const styles = StyleSheet.create({
  turn: {
    animationDuration: '3s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
    animationKeyframes: { from: rotated(45), to: rotated(765) },
  } as unknown as ViewStyle,
  upper: sweep(1, -165),
  lower: sweep(-1, 345),
});
const sweeps = [styles.upper, styles.lower];

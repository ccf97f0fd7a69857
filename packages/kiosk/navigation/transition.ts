/*
 * Turns the progress of a page and of the page above it into one number, from which opacity and
 * height follow. Opening and closing share one timing, so a page leaves as fast as it came.
 */
import type { StackCardStyleInterpolator, StackNavigationOptions } from '@react-navigation/stack';
import { Animated } from 'react-native';

/** A page rises into its place while it appears, and sinks while another one covers it. */
export const fadeAndSlideCardStyleInterpolator: StackCardStyleInterpolator = ({
  current,
  next,
  inverted,
}) => {
  // Clamped, so that a value beyond 1 can't pass for the start of being covered.
  const from = (progress?: Animated.AnimatedInterpolation<number>) =>
    progress?.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolate: 'clamp' });
  // The sum is 0 before the page appears, 1 in its place and 2 when it is covered. The top page
  // has no next one, which counts as 0. Halfway in, at 0.5, the opacity is 0.5 and the page is 5
  // points from its place.
  const progress = Animated.add(from(current.progress)!, from(next?.progress) ?? 0);
  const through = (hidden: number, shown: number) =>
    progress.interpolate({
      inputRange: [0, 1, 2],
      outputRange: [hidden, shown, hidden],
      extrapolate: 'clamp',
    });
  return {
    cardStyle: {
      opacity: through(0, 1),
      transform: [{ translateY: Animated.multiply(through(10, 0), inverted) }],
    },
  };
};

const timing = { animation: 'timing', config: { duration: 300 } } as const;

export const transitionSpec: StackNavigationOptions['transitionSpec'] = {
  open: timing,
  close: timing,
};

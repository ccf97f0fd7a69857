import { Animated, type EasingFunction, Platform } from 'react-native';

import { KitColors } from '../tokens';

export const HOVER_BACKGROUND_COLOR = KitColors.N50;
export const ACTIVE_BACKGROUND_COLOR = KitColors.N75;
/** Draws the outline of a focused row inside it, because a list around it would cut it off. */
export const innerOutline = { outlineOffset: -2 };

export const HOVER_SCALE = 1.02;
export const ACTIVE_SCALE = 0.98;

/** Browsers have no native driver for animations. */
export const useNativeDriver = Platform.OS !== 'web';

export const createAnimation = (
  value: Animated.Value,
  toValue: number,
  duration: number,
  easing?: EasingFunction,
) => Animated.timing(value, { toValue, duration, easing, useNativeDriver });

const scaleTo = (scale: number) => (value: Animated.Value) =>
  createAnimation(value, scale, 0).start();

/** Each of these sets the scale of a pressed or hovered element, without an animation. */
export const animatePressIn = scaleTo(0.95);
export const animatePressOut = scaleTo(1);
export const animateHover = scaleTo(HOVER_SCALE);
export const animateActive = scaleTo(ACTIVE_SCALE);

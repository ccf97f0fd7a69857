import { useEffect, useRef, useState } from 'react';
import { Animated, Image, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';

import { useNativeDriver } from '../touch/feedback';
import { Picture } from './Picture';

/** Values of `resizeMode`, with the names that `Picture` has for them. */
const fits = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  none: 'none',
} as const;

export interface KitImageProps {
  /** Width and height are in points. */
  source: { uri?: string; width?: number; height?: number };
  /** For the picture and for the animated view around it. */
  style?: StyleProp<ImageStyle>;
  /** For the animated view alone. */
  animatedStyle?: Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
  resizeMode?: keyof typeof fits;
  /** Uses React Native's `Image`, which caches less. */
  fallback?: boolean;
  onLoad?(): void;
  onError?(): void;
  /** Called when the picture starts to fade in, also if it failed to load. */
  onLoadEnd?(): void;
}

/** A picture that fades in after loading, with a random delay so that not all appear at once. */
export function KitImage({ source, resizeMode = 'cover', fallback, ...props }: KitImageProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  if (source.uri === '') return null;

  const fadeIn = () => {
    Animated.timing(opacity, { toValue: 1, duration: 150, useNativeDriver }).start();
    props.onLoadEnd?.();
  };
  const { width, height } = source;
  const picture = {
    source,
    style: [props.style, width || height ? { width, height } : undefined],
    onLoad: props.onLoad,
    onError: props.onError,
    onLoadEnd() {
      timer.current = setTimeout(fadeIn, 10 + Math.random() * 100);
    },
  };
  return (
    <Animated.View style={[{ opacity }, props.style, props.animatedStyle]}>
      {fallback ? (
        <Image {...picture} resizeMode={resizeMode} />
      ) : (
        <Picture {...picture} contentFit={fits[resizeMode]} accessibilityLabel="" />
      )}
    </Animated.View>
  );
}

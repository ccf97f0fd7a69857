import { useEffect, useRef, useState } from 'react';
import { Animated, Image, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';

import { useNativeDriver } from '../touch/feedback';
import { Picture } from './Picture';

/** How a picture fills its box, with the name that the caching view has for it. */
const fits = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  none: 'none',
} as const;

export interface KitImageProps {
  /** The size is in points. */
  source: { uri?: string; width?: number; height?: number };
  /** For the picture and for the view around it that fades in. */
  style?: StyleProp<ImageStyle>;
  /** For that view alone. */
  animatedStyle?: Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
  resizeMode?: keyof typeof fits;
  /** Draws with the platform's plain image view, which caches less. */
  fallback?: boolean;
  onLoad?(): void;
  onError?(): void;
  /** Called when the picture begins to show, also when it could not be loaded. */
  onLoadEnd?(): void;
}

/** A picture that fades in once it is there; many pictures do so one after the other. */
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

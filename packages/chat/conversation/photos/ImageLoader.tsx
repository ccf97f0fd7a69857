import { useState } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';

import { Picture } from '~/kit/images/Picture';

interface ImageLoaderProps {
  /** Of the same picture, from the smallest to the best. */
  addresses: string[];
  style?: StyleProp<ImageStyle>;
}

/** Shows a small version of a picture until a better one has loaded. */
export function ImageLoader({ addresses, style }: ImageLoaderProps) {
  const [loaded, setLoaded] = useState<string>();
  const next = addresses[addresses.indexOf(loaded ?? '') + 1] ?? loaded;
  return (
    <Picture
      accessibilityLabel=""
      source={{ uri: next }}
      style={style as any}
      onLoad={() => setLoaded(next)}
    />
  );
}

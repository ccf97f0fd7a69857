/*
 * Measures its box first, then requests pictures that fit it. The logo lies on a coloured
 * background, and the picture lies over both. As `KitImage` starts out transparent, the logo stays
 * visible until the picture fades in, and remains if there is none.
 */
import { useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { ImageServiceType } from '../constants';
import { KitColors, KitRadius } from '../tokens';
import { parseImageUrl, withImageFilter } from '../utilities/images';
import { KitImage } from './KitImage';

interface KitImageContainerProps {
  /** URL templates. */
  imageUrl?: string;
  logoUrl?: string;
  /**
   * An empty string counts as absent.
   */
  backgroundColor?: string;
  /** Used without a `backgroundColor`. */
  logoBackgroundColor?: string;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
}

/** A picture that fills its parent. Until it has loaded, or without one, the logo shows. */
export function KitImageContainer({
  imageUrl,
  logoUrl,
  backgroundColor,
  logoBackgroundColor,
  borderRadius = KitRadius.m,
  style,
}: KitImageContainerProps) {
  // Undefined until the first layout with an area; until then only the background shows and
  // nothing is requested.
  const [size, setSize] = useState<{ width: number; height: number }>();

  // later sizes would load the picture again
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A layout without width or height is skipped, as it would fix the size at zero for good.
    if (!size && layout.width && layout.height) setSize(layout);
  };

  const { width, height } = size ?? { width: 0, height: 0 };
  // 40% of the shorter side, such as 80 in a box of 300 by 200. Before the measurement it is 0,
  // but the address made from it is not used then.
  const logoSize = Math.round(0.4 * Math.min(width, height));
  const logo = parseImageUrl(logoUrl, logoSize, logoSize, ImageServiceType.ImagePng);
  return (
    <View onLayout={measure} style={[styles.box, { borderRadius }, style]}>
      <View
        style={[
          styles.back,
          { backgroundColor: backgroundColor || logoBackgroundColor || KitColors.N1000 },
        ]}>
        {size && logo ? (
          <KitImage
            source={{ uri: withImageFilter(logo, 'white') }}
            style={[styles.logo, { width: logoSize, height: logoSize }]}
          />
        ) : null}
      </View>
      {size && imageUrl ? (
        <KitImage
          source={{ uri: parseImageUrl(imageUrl, width, height, ImageServiceType.ImageJpeg) }}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', height: '100%', overflow: 'hidden' },
  back: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  logo: { borderRadius: 3, opacity: 0.3 },
});

/*
 * Centres a logo in a circle of `size` points, drawn smaller than the circle so that its corners
 * stay clear of the edge. Without a URL the coloured circle still renders and keeps its place in
 * the layout.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { ImageServiceType } from '../constants';
import { CachedPicture } from '../images/CachedPicture';
import { KitColors } from '../tokens';
import { parseImageUrl } from '../utilities/images';

interface KitBrandIconProps {
  /** URL template of the logo, for `parseImageUrl`. */
  imageUrl?: string;
  size: number;
  backgroundColor?: string;
  tintColor?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A logo in a coloured circle, with padding around it. */
export function KitBrandIcon({
  imageUrl,
  size,
  backgroundColor = KitColors.N200,
  tintColor,
  style,
  testID,
}: KitBrandIconProps) {
  // The padding is a fifth of the size on each side, rounded to whole points: 40 gives 8 and a
  // logo of 24, and 32 gives 6 and a logo of 20.
  const side = size - 2 * Math.round(0.2 * size);
  const round = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View testID={testID} style={[styles.circle, round, { backgroundColor }, style]}>
      {imageUrl ? (
        <CachedPicture
          accessibilityLabel=""
          source={parseImageUrl(imageUrl, size, size, ImageServiceType.ImagePng)}
          tintColor={tintColor}
          style={{ width: side, height: side }}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ circle: { alignItems: 'center', justifyContent: 'center' } });

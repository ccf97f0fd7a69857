/*
 * Layers a cached picture over a coloured box of the same size, so the colour is visible only
 * where the picture is transparent or not yet drawn. Unlike a box with a placeholder, it takes no
 * space when there is no URL.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { ImageServiceType } from '../constants';
import { CachedPicture } from '../images/CachedPicture';
import { KitColors } from '../tokens';
import { parseImageUrl } from '../utilities/images';

export interface KitCompositeImageProps {
  /** URL template of the picture, for `parseImageUrl`. Without it nothing is rendered. */
  imageUrl?: string;
  size: number;
  /**
   * In points. Without it the corners are square.
   */
  borderRadius?: number;
  backgroundColor?: string;
  tintColor?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A square picture. Its background colour shows through transparent parts. */
export function KitCompositeImage({
  imageUrl,
  size,
  borderRadius,
  backgroundColor = KitColors.N200,
  tintColor,
  style,
  testID,
}: KitCompositeImageProps) {
  if (!imageUrl) return null;
  // Shared by the box and the picture: the box does not clip its content, so the picture needs the
  // same radius to have round corners too.
  const shape = { width: size, height: size, borderRadius };
  return (
    <View testID={testID} style={[styles.box, shape, { backgroundColor }, style]}>
      <CachedPicture
        accessibilityLabel=""
        source={parseImageUrl(imageUrl, size, size, ImageServiceType.ImagePng)}
        tintColor={tintColor}
        style={shape}
      />
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });

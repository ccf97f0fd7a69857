import type { ImageStyle, StyleProp } from 'react-native';

import { ImageServiceType } from '../constants';
import { CachedPicture } from '../images/CachedPicture';
import { parseImageUrl } from '../utilities/images';

interface KitSilhouetteLogoProps {
  /** URL template of the app's silhouette logo, for `parseImageUrl`. */
  logo?: string;
  size: number;
  tintColor?: string;
  style?: StyleProp<ImageStyle>;
}

/** The app's logo in one colour. */
export function KitSilhouetteLogo({ logo, size, tintColor, style }: KitSilhouetteLogoProps) {
  if (!logo) return null;
  return (
    <CachedPicture
      accessibilityLabel=""
      source={parseImageUrl(logo, size, size, ImageServiceType.ImagePng)}
      tintColor={tintColor}
      style={[{ width: size, height: size }, style]}
    />
  );
}

import type { StyleProp, ViewStyle } from 'react-native';

import { KitImageContainer } from '~/kit/images/KitImageContainer';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitRadius } from '~/kit/tokens';

import type { MediaImage } from '../mediaRecords';

interface ImageContainerProps {
  /** Without an image, the app's logo shows. */
  image?: MediaImage;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
}

/** A picture of a media item or series. The app's logo shows until it has loaded. */
export function ImageContainer({ image, borderRadius = KitRadius.m, style }: ImageContainerProps) {
  const { branding } = useShellContext().app;
  return (
    <KitImageContainer
      imageUrl={image?._links?.dynamic?.href}
      backgroundColor={image?.average_color_hex || KitColors.N150}
      logoUrl={branding?.silhouetteLogo}
      logoBackgroundColor={branding?.iconBackgroundColor}
      borderRadius={borderRadius}
      style={style}
    />
  );
}

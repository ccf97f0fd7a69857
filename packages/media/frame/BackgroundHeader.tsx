import { StyleSheet, View } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { hostPlatform } from '~/kit/host';
import { KitContainer, KitImage } from '~/kit/KitComponents';
import { useThemeContext } from '~/kit/ThemeContext';
import { IMAGE_HEIGHT, IMAGE_WIDTH } from '~/kit/tiles/HorizontalScroll';
import { KitColors } from '~/kit/tokens';
import { transparentHexColor } from '~/kit/utilities/colors';
import { parseImageUrl, withImageFilter } from '~/kit/utilities/images';

import type { MediaImage } from '../mediaRecords';
import { AspectRatioBox, type AspectRatioType } from './AspectRatioBox';
import { KIT_CONTAINER_SIZE, useContentTop, useImageBottomOffset } from './measures';

/** On phones, people can pull the page down. The band must fill the space that appears above it. */
const heightAbovePage = hostPlatform === 'web' ? 0 : 1000;

interface BackgroundHeaderProps {
  image?: MediaImage;
  /** The format of the picture that the page shows in front of the band. */
  aspectRatioType?: AspectRatioType;
}

/** A blurred band behind the top of a page. It ends a little above the lower edge of the picture. */
export function BackgroundHeader({ image, aspectRatioType = 'wide' }: BackgroundHeaderProps) {
  const { colorForScheme } = useThemeContext();
  const marginTop = useContentTop() - useImageBottomOffset();
  const color = image?.vibrant_color_hex;
  const template = image?._links?.dynamic?.href;
  const picture = parseImageUrl(template, IMAGE_WIDTH, IMAGE_HEIGHT, ImageServiceType.ImageJpeg);
  return (
    <View style={[styles.band, { backgroundColor: color || KitColors.N200 }]}>
      {picture ? (
        <KitImage
          source={{ uri: withImageFilter(picture, 'blur') }}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
      {color ? (
        <View
          style={[StyleSheet.absoluteFill, { backgroundColor: transparentHexColor(color, 80) }]}
        />
      ) : null}
      <View
        style={[
          StyleSheet.absoluteFill,
          { backgroundColor: colorForScheme({ light: '#00000026', dark: '#00000080' }) },
        ]}
      />
      <View style={styles.abovePage} />
      <KitContainer size={KIT_CONTAINER_SIZE} noFlex style={{ marginTop }}>
        <AspectRatioBox type={aspectRatioType} />
      </KitContainer>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { position: 'absolute', top: -heightAbovePage, left: 0, right: 0, overflow: 'hidden' },
  abovePage: { height: heightAbovePage },
});

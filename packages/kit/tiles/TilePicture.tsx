import { useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';

import { IndicatorSize, type ItemAlignment, ItemTextPosition, RadiusStyle } from '../constants';
import { ImageIndicator } from '../images/ImageIndicator';
import { KitImage } from '../images/KitImage';
import { KitShadow } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import { getRadiusForStyle } from './getRadiusForStyle';
import { DateBadge, PositionIndicator } from './indicators';
import { ProgressBand, type ProgressBandStyles } from './ProgressBand';
import type { TileItem } from './TileItem';

export interface TilePictureProps extends ProgressBandStyles {
  data?: TileItem;
  /** Width of the tile. The picture has the same width only with `fixedWidthEnabled`. */
  width?: DimensionValue;
  height?: number;
  fixedWidthEnabled?: boolean;
  /** Width divided by height, for a picture without `fixedWidthEnabled`. It fills the width. */
  aspectRatio?: number;
  /** The size of the picture to request, in points. */
  imageWidth?: number;
  imageHeight?: number;
  imageRadius?: RadiusStyle;
  /** Background colour while the picture is loading. */
  averageColor?: string;
  /** URL and size of the app's logo, a placeholder for the picture. */
  silhouetteLogoImage?: string;
  silhouetteLogoImageSize?: number;
  shadowEnabled?: boolean;
  /** Shows the shadow even before the picture has loaded. */
  ignoreImageLoad?: boolean;
  textPosition?: ItemTextPosition;
  textAlignmentHorizontal?: ItemAlignment;
  textAlignmentVertical?: ItemAlignment;
  titleTextColor?: string;
  subtitleTextColor?: string;
}

/** The picture of an item, with its texts, progress, date and rank over it. */
export function TilePicture({
  data: item = {},
  width = 136,
  height = 136,
  fixedWidthEnabled = false,
  aspectRatio,
  imageWidth = 136,
  imageHeight = 136,
  imageRadius = RadiusStyle.None,
  averageColor,
  silhouetteLogoImage,
  silhouetteLogoImageSize,
  shadowEnabled = true,
  ignoreImageLoad = false,
  textPosition,
  ...props
}: TilePictureProps) {
  const colors = useSchemeColors();
  // the URL of the loaded picture, because the tile may show another item later
  const [loadedImage, setLoadedImage] = useState<string>();
  const { image, startDate, timeZone, position } = item;

  const hasShadow = shadowEnabled && (ignoreImageLoad || Boolean(image && image === loadedImage));
  const corners = { borderRadius: getRadiusForStyle(imageRadius, width, height) };
  const backgroundColor = averageColor || colors.fill;
  const isOverlaid = textPosition === ItemTextPosition.Overlay;

  return (
    <View
      style={[
        fixedWidthEnabled ? { width, height } : { aspectRatio },
        corners,
        { backgroundColor },
        hasShadow && KitShadow.m,
      ]}>
      <View style={[StyleSheet.absoluteFill, corners, styles.clip]}>
        {silhouetteLogoImage ? (
          <View style={[StyleSheet.absoluteFill, styles.logo]}>
            <KitImage
              source={{ uri: silhouetteLogoImage }}
              style={{ width: silhouetteLogoImageSize, height: silhouetteLogoImageSize }}
            />
          </View>
        ) : null}
        <ImageIndicator
          image={image}
          imageWidth={imageWidth}
          imageHeight={imageHeight}
          height={height}
          width={typeof width === 'number' ? width : undefined}
          style={StyleSheet.absoluteFill}
          overlayTitle={isOverlaid ? item.title : undefined}
          overlaySubtitle={isOverlaid ? item.subtitle : undefined}
          titleTextColor={props.titleTextColor}
          subtitleTextColor={props.subtitleTextColor}
          textAlignmentHorizontal={props.textAlignmentHorizontal}
          textAlignmentVertical={props.textAlignmentVertical}
          onLoadEnd={() => setLoadedImage(image)}
        />
        {item.percentage ? (
          <ProgressBand {...props} percentage={item.percentage} duration={item.duration} />
        ) : null}
        {startDate ? (
          <DateBadge
            date={startDate}
            timeZone={timeZone}
            size={IndicatorSize.Medium}
            pictureHeight={height}
          />
        ) : null}
        {position && (image || startDate) ? (
          <PositionIndicator
            position={position}
            size={IndicatorSize.Medium}
            style={StyleSheet.absoluteFill}
          />
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  logo: { alignItems: 'center', justifyContent: 'center', opacity: 0.3 },
});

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
  /** Of the tile. The picture takes it with `fixedWidthEnabled`. */
  width?: DimensionValue;
  height?: number;
  fixedWidthEnabled?: boolean;
  /** Otherwise the picture is as wide as its place, and so many times as wide as it is high. */
  aspectRatio?: number;
  /** The size in which the picture is asked for. */
  imageWidth?: number;
  imageHeight?: number;
  imageRadius?: RadiusStyle;
  /** Holds the picture's place. */
  averageColor?: string;
  /** The address of the app's logo, which shows while there is no picture, and its size. */
  silhouetteLogoImage?: string;
  silhouetteLogoImageSize?: number;
  shadowEnabled?: boolean;
  /** The shadow doesn't wait for the picture. */
  ignoreImageLoad?: boolean;
  textPosition?: ItemTextPosition;
  textAlignmentHorizontal?: ItemAlignment;
  textAlignmentVertical?: ItemAlignment;
  titleTextColor?: string;
  subtitleTextColor?: string;
}

/** An item's picture with what lies over it: its texts, progress, day and rank. */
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
  // which picture has loaded: the tile may show another item later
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
          {...{ image, imageWidth, imageHeight }}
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
            {...{ date: startDate, timeZone, size: IndicatorSize.Medium, pictureHeight: height }}
          />
        ) : null}
        {position && (image || startDate) ? (
          <PositionIndicator
            {...{ position, size: IndicatorSize.Medium }}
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

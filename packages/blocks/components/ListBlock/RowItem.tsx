/*
 * Lays out one pressable row: a picture at the start, up to three single lines of text beside it
 * and an optional arrow at the end. `RowItem` works out the size and corner radius once and passes
 * them to `RowPicture`, which decides what to draw. That falls back from image or date to the
 * position, and then to an empty space that keeps the row's height.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { IndicatorSize, RadiusStyle } from '~/kit/constants';
import { dateFormatRange } from '~/kit/dates/range';
import { ImageIndicator } from '~/kit/images/ImageIndicator';
import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { getRadiusForStyle } from '~/kit/tiles/getRadiusForStyle';
import { DateBadge, PositionIndicator } from '~/kit/tiles/indicators';
import type { TileItem } from '~/kit/tiles/TileItem';
import { KitSpacing } from '~/kit/tokens';
import { innerOutline } from '~/kit/touch/feedback';
import { useSchemeColors } from '~/kit/useSchemeColors';

interface RowItemProps {
  data?: TileItem;
  onPress?(item: TileItem): void;
  chevronEnabled?: boolean;
  /** The size of the picture. */
  imageWidth?: number;
  imageHeight?: number;
  imageRadius?: RadiusStyle;
  /**
   * Applies to the content inside the touchable, so the pressed area still spans the whole row.
   */
  marginHorizontal?: number;
  /**
   * Goes around the picture and the arrow, which keeps them off the row's edges. What `renderLeft`
   * returns gets no such margin and has to bring its own.
   */
  marginVertical?: number;
  /** Renders something else instead of the picture. */
  renderLeft?(item: TileItem): ReactNode;
  titleColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** A row with an item's picture, date or position, and its texts. */
export function RowItem({
  data: item = {},
  onPress,
  chevronEnabled = false,
  imageWidth = 50,
  imageHeight = 50,
  imageRadius = RadiusStyle.Small,
  marginHorizontal = KitSpacing.l,
  marginVertical = KitSpacing.l,
  renderLeft,
  titleColor,
  style,
}: RowItemProps) {
  const colors = useSchemeColors();
  // The touchable uses this radius as well, so the corners of the row match those of its picture.
  const borderRadius = getRadiusForStyle(imageRadius, imageWidth, imageHeight);
  const { title, subtitle, startDate, endDate, allDay, timeZone: timezone } = item;
  // An end date without a start date shows nothing. The empty string is skipped below, like a
  // missing subtitle.
  const when = startDate ? dateFormatRange({ startDate, endDate, allDay, timezone }) : '';
  const picture = { item, width: imageWidth, height: imageHeight, borderRadius };

  return (
    <KitTouchable
      onPress={onPress && (() => onPress(item))}
      underlayColor={colors.pressed}
      borderRadius={borderRadius}
      style={[innerOutline, { borderRadius }, style]}>
      <View style={[styles.row, { marginHorizontal }]}>
        {renderLeft ? (
          renderLeft(item)
        ) : (
          <View style={{ marginVertical }}>
            <RowPicture {...picture} />
          </View>
        )}
        <View style={styles.texts}>
          {title ? (
            <KitText bold numberOfLines={1} color={titleColor || colors.text}>
              {title}
            </KitText>
          ) : null}
          {[subtitle, when].map((line, index) =>
            line ? (
              <KitText key={index} numberOfLines={1} fontSize={14} lineHeight={20}>
                {line}
              </KitText>
            ) : null,
          )}
        </View>
        {chevronEnabled && (
          <View aria-hidden style={{ marginVertical }}>
            <KitIcon name="arrow-right" size={20} color={colors.textSecondary} />
          </View>
        )}
      </View>
    </KitTouchable>
  );
}

interface RowPictureProps {
  item: TileItem;
  width: number;
  height: number;
  borderRadius: number;
}

function RowPicture({ item, width, height, borderRadius }: RowPictureProps) {
  const colors = useSchemeColors();
  const { image, startDate, timeZone, position } = item;
  // A start date takes precedence over a position, even without an image: the badge then lies on
  // the plain fill colour.
  if (!image && !startDate) {
    // This view has a height but no width, so the texts begin at the row's margin while the row
    // stays as high as one with a picture.
    if (!position) return <View style={{ height }} />;
    return (
      <PositionIndicator
        position={position}
        size={IndicatorSize.Small}
        color={colors.text}
        style={[styles.picture, { width, height }]}
      />
    );
  }
  const frame = { width, height, borderRadius, backgroundColor: colors.fill };
  return (
    <View style={[styles.picture, frame]}>
      <ImageIndicator
        image={image}
        imageWidth={width}
        imageHeight={height}
        imageRadius={borderRadius}
        style={StyleSheet.absoluteFill}
      />
      {startDate ? (
        <DateBadge
          date={startDate}
          timeZone={timeZone}
          size={IndicatorSize.Small}
          pictureHeight={height}
        />
      ) : null}
    </View>
  );
}

/**
 * `texts` takes the width that the picture and the arrow leave, which pushes the arrow to the end.
 * `overflow` clips the image to the rounded corners of its frame.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  picture: { overflow: 'hidden', marginRight: KitSpacing.m },
  texts: { flex: 1, justifyContent: 'center' },
});

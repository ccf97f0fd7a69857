/*
 * Shows a picture cropped to its box and, if there is a title or a subtitle, a dark veil with the
 * texts on top. The address is built from the template for the requested size, while the size on
 * the screen only decides how many lines of text fit. The title gets the lines that the subtitle
 * leaves over.
 */
import { StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { ImageServiceType, ItemAlignment } from '../constants';
import { KitText } from '../text/KitText';
import { KitColors } from '../tokens';
import { getFlexForAlignment } from '../utilities/alignment';
import { parseImageUrl } from '../utilities/images';
import { KitImage } from './KitImage';

interface ImageIndicatorProps {
  /** URL template, for `parseImageUrl`. */
  image?: string | null;
  /** The size of the picture to request, in points. */
  imageWidth: number;
  /**
   * With `imageWidth`, this goes into the address, so another value requests another picture.
   * `width` and `height` leave the address as it is.
   */
  imageHeight: number;
  /** The size on the screen, if it is another one. Texts that don't fit are shortened. */
  width?: number;
  height?: number;
  imageRadius?: number;
  style?: StyleProp<ViewStyle>;
  overlayTitle?: string;
  overlaySubtitle?: string;
  titleTextColor?: string;
  subtitleTextColor?: string;
  textAlignmentHorizontal?: ItemAlignment;
  textAlignmentVertical?: ItemAlignment;
  /**
   * Passed on to `KitImage`, which calls it when the picture starts to fade in.
   */
  onLoadEnd?(): void;
}

/** The picture of an item, with optional texts over it. */
export function ImageIndicator({
  image,
  imageWidth,
  imageHeight,
  width = imageWidth,
  height = imageHeight,
  imageRadius: borderRadius,
  style,
  overlayTitle,
  overlaySubtitle,
  titleTextColor = KitColors.N0,
  subtitleTextColor = KitColors.N0,
  textAlignmentHorizontal = ItemAlignment.Center,
  textAlignmentVertical = ItemAlignment.Center,
  onLoadEnd,
}: ImageIndicatorProps) {
  // Without a picture the texts are not shown either.
  if (!image) return null;
  const uri = parseImageUrl(image, imageWidth, imageHeight, ImageServiceType.ImageJpeg);
  const alignment = {
    alignItems: getFlexForAlignment(textAlignmentHorizontal),
    justifyContent: getFlexForAlignment(textAlignmentVertical),
  } as const;
  const textAlign = textAligns[textAlignmentHorizontal];
  // A padding in percent refers to the width, also above and below, so the width counts here. For
  // 80 by 45, the padding takes 11.2 of the height; 33.8 are left, which is one line of 18.
  const linesThatFit = Math.floor((height - 2 * padding * width) / lineHeight);
  // If only one line fits, the title gets it and the subtitle is dropped; a subtitle on its own
  // always shows. If four lines fit, the title may take three and the subtitle one. Even where
  // nothing fits, a text keeps one line, and the box cuts off what sticks out.
  const showsSubtitle = overlaySubtitle && (linesThatFit > 1 || !overlayTitle);

  return (
    <View style={style}>
      <KitImage
        source={{ uri }}
        resizeMode="cover"
        style={[styles.picture, { borderRadius }]}
        onLoadEnd={onLoadEnd}
      />
      {overlayTitle || overlaySubtitle ? (
        <>
          <View style={[StyleSheet.absoluteFill, styles.veil, { borderRadius }]} />
          <View style={[StyleSheet.absoluteFill, styles.texts, alignment]}>
            {overlayTitle ? (
              <KitText
                semiBold
                fontSize={14}
                lineHeight={lineHeight}
                numberOfLines={Math.max(1, linesThatFit - (showsSubtitle ? 1 : 0))}
                color={titleTextColor}
                style={{ textAlign }}>
                {overlayTitle}
              </KitText>
            ) : null}
            {showsSubtitle ? (
              <KitText
                fontSize={13}
                lineHeight={lineHeight}
                numberOfLines={overlayTitle ? 1 : Math.max(1, linesThatFit)}
                color={subtitleTextColor}
                style={[styles.subtitle, { textAlign }]}>
                {overlaySubtitle}
              </KitText>
            ) : null}
          </View>
        </>
      ) : null}
    </View>
  );
}

/**
 * Both texts must use this height, since the number of lines that fit is worked out from it.
 */
const lineHeight = 18;
/** Around the texts, as a part of the width. */
const padding = 0.07;
/**
 * Lines up the rows within a text of several lines; `alignItems` only places the text as a whole.
 */
const textAligns = { start: 'left', center: 'center', end: 'right' } as const;

const styles = StyleSheet.create({
  picture: { flex: 1 },
  veil: { backgroundColor: KitColors.N1000, opacity: 0.2 },
  texts: { padding: `${100 * padding}%`, overflow: 'hidden' },
  subtitle: { opacity: 0.7 },
});

/*
 * Works out the poster's size from the screen, requests an image that fits it, and stacks the
 * backdrop, the poster and the controls. Props that aren't needed for the layout go on to
 * PosterControls, which deals with loading and playback. The gap below depends on the block that
 * follows on the page.
 */
import { StyleSheet, View } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { KitImage } from '~/kit/KitComponents';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { KitShadow } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { parseImageUrl, useCoalescedSize } from '~/kit/utilities/images';

import type { BlockProps } from '../../BlockData';
import { useBlockPageContext } from '../../page/BlockPageContext';
import { Backdrop } from './Backdrop';
import { getGapBelow, posterLook } from './bannerLook';
import { PosterControls, type PosterControlsProps } from './PosterControls';

interface MediaBannerBlockProps extends BlockProps, Omit<PosterControlsProps, 'color'> {
  /** URL templates. */
  posterImageUrl?: string;
  bannerBackgroundUrl?: string;
  /** Width divided by height. */
  posterAspectRatio?: number;
  averageColor?: string;
  vibrantColor?: string;
}

/** The poster of a sermon or live stream, with its controls. It is the top of the item's page. */
export function MediaBannerBlock({
  posterImageUrl,
  bannerBackgroundUrl,
  posterAspectRatio = 1.75,
  averageColor = '#FFFFFF',
  vibrantColor = '#FFFFFF',
  horizontalSpacing,
  insetStyle = {},
  extendTop,
  index = 0,
  ...media
}: MediaBannerBlockProps) {
  const { viewPortWidth, edgeSpacing } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  const colors = useSchemeColors();
  const width = viewPortWidth - 2 * edgeSpacing;
  // A screen of 390 points with 18 at each edge gives a width of 354, and the default ratio a
  // height of about 202.3. The view keeps the fraction; only the size for the image is rounded.
  const height = width / posterAspectRatio;
  const { coalescedWidth, coalescedHeight } = useCoalescedSize(
    Math.round(width),
    Math.round(height),
  );
  const uri = parseImageUrl(
    posterImageUrl,
    coalescedWidth,
    coalescedHeight,
    ImageServiceType.ImageJpeg,
  );
  // The default value of the parameter covers undefined, and this covers an empty string.
  const color = averageColor || colors.fill;
  // After the last block there is no next one, and the gap is 0.
  const gap = getGapBelow(useBlockPageContext().blocksData[index + 1]);

  // the inset at the bottom becomes a margin, so that the backdrop doesn't cover it
  const { paddingBottom = 0, ...insets } = insetStyle;
  // The backdrop comes before the artwork, so it is drawn behind it.
  return (
    <View style={[insets, { marginBottom: Number(paddingBottom) + gap }]}>
      <Backdrop image={bannerBackgroundUrl} tint={vibrantColor} extendTop={extendTop} />
      <View style={[styles.artwork, KitShadow.xl, { width, height, backgroundColor: color }]}>
        <View style={styles.clip}>
          <KitImage source={{ uri }} style={StyleSheet.absoluteFill} />
          <PosterControls color={color} {...media} />
        </View>
      </View>
    </View>
  );
}

/**
 * The shadow and the clipping need separate views: with overflow hidden on the artwork itself, iOS
 * would cut off its shadow. The inner view repeats the radius to round the image and the controls.
 */
const styles = StyleSheet.create({
  artwork: posterLook,
  clip: { ...StyleSheet.absoluteFill, borderRadius: posterLook.borderRadius, overflow: 'hidden' },
});

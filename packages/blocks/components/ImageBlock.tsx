/*
 * Renders one picture with its title and subtitle laid over it, as a tile that can dispatch an
 * action when pressed. The block first settles the size of its frame: the declared size if `align`
 * is set, otherwise the width between the page's side margins. A hook then picks the size of the
 * image to load for that frame, and `GridItem` does the drawing. A picture with an action but no
 * title takes its accessible label from the block that follows it on the page.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View, type ViewStyle } from 'react-native';

import { ItemAlignment, ItemTextPosition, RadiusStyle } from '~/kit/constants';
import { GridItem } from '~/kit/KitComponents';
import { getSpacing, useScreenContext } from '~/kit/sizes/ScreenContext';
import { useCoalescedSize } from '~/kit/utilities/images';

import type { BlockData, BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';
import { useBlockPageContext } from '../page/BlockPageContext';
import { alignments } from './alignments';

interface ImageBlockProps extends BlockProps {
  imageUrl?: string;
  title?: string;
  subtitle?: string;
  titleTextColor?: string;
  subtitleTextColor?: string;
  textAlignmentHorizontal?: ItemAlignment;
  textAlignmentVertical?: ItemAlignment;
  /** The size of the image if it has an `align`. Otherwise it is as wide as the page. */
  width?: number;
  height?: number;
  aspectRatio?: number;
  /**
   * Any non-empty value switches to the fixed `width` and `height`. One that `alignments` doesn't
   * know puts the image at the start.
   */
  align?: string;
  imageRadius?: RadiusStyle;
  averageColor?: string;
  shadowEnabled?: boolean;
  containerStyle?: ViewStyle;
}

/** An image with texts over it. */
export function ImageBlock({
  imageUrl = '',
  title,
  subtitle,
  titleTextColor,
  subtitleTextColor,
  textAlignmentHorizontal = ItemAlignment.Center,
  textAlignmentVertical = ItemAlignment.Center,
  width = 320,
  height = 113,
  aspectRatio,
  align,
  imageRadius = RadiusStyle.None,
  averageColor = '#FFFFFF',
  shadowEnabled = true,
  action,
  index = 0,
  insetStyle,
  containerStyle,
  ...block
}: ImageBlockProps) {
  const { horizontalSpacing } = block;
  const { viewPortWidth, edgeSpacing } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  const { dispatchAction, blocksData } = useBlockPageContext();
  const { t } = useTranslation('common');

  const fittedWidth = viewPortWidth - 2 * edgeSpacing;
  // On a page 375 wide with edges of 18, the fitted width is 339. The default ratio of 320 / 113
  // then gives a height of about 120, and an `aspectRatio` of 2 gives 169.5.
  const shown = align
    ? { width, height }
    : { width: fittedWidth, height: fittedWidth / (aspectRatio ?? width / height) };
  const { coalescedWidth, coalescedHeight } = useImageSize({ width, height }, shown);

  return (
    <View style={[getBlockMargins(block), insetStyle, containerStyle]}>
      <GridItem
        data={{ title, subtitle, image: imageUrl }}
        onPress={action && (() => void dispatchAction(action))}
        // often the title is a block of its own, below the image
        aria-label={action && !title ? headingOf(blocksData[index + 1]) || t('open') : undefined}
        style={[
          { marginHorizontal: edgeSpacing },
          align ? { width, height, alignSelf: alignments[align] ?? 'flex-start' } : undefined,
        ]}
        {...shown}
        imageWidth={coalescedWidth}
        imageHeight={coalescedHeight}
        // no shadow for an image that reaches the edges of the screen
        shadowEnabled={shadowEnabled && Boolean(getSpacing(horizontalSpacing))}
        textPosition={ItemTextPosition.Overlay}
        aspectRatio={aspectRatio ?? width / height}
        averageColor={averageColor}
        imageRadius={imageRadius}
        titleTextColor={titleTextColor}
        subtitleTextColor={subtitleTextColor}
        textAlignmentHorizontal={textAlignmentHorizontal}
        textAlignmentVertical={textAlignmentVertical}
      />
    </View>
  );
}

/**
 * `block` is undefined after the last block of the page. Empty content counts as no heading, too,
 * because the caller falls back to the translated label with `||`.
 */
const headingOf = (block?: BlockData): string | undefined =>
  block?.type === 'text' && (block.props?.h1 || block.props?.h2) ? block.props.content : undefined;

interface Size {
  width: number;
  height: number;
}

/** The size of the image to load: the declared one, unless it is shown much larger or smaller. */
function useImageSize(declared: Size, shown: Size) {
  const [isDeclared, setDeclared] = useState(true);
  // Setting state while rendering makes React repeat this render at once, before the children
  // render. So `useCoalescedSize` gets the declared size in the first pass and the shown size from
  // then on. The condition keeps the render from repeating forever.
  if (isDeclared) setDeclared(false);
  const { width, height } = isDeclared ? declared : shown;
  return useCoalescedSize(width, height);
}

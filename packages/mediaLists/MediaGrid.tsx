/*
 * Lays out media tiles in a paged list and decides the column count, the spacing and the
 * placeholder logo from the screen and the props. The caller's list props pass through unchanged
 * to `PagesList`, which calls `renderTile` for each item, and a press goes to `onPressItem`.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { ImageServiceType, RadiusStyle } from '~/kit/constants';
import { dispatch } from '~/kit/dispatch';
import { GridItem } from '~/kit/KitComponents';
import { usePageEnd } from '~/kit/layout/usePageEnd';
import { PagesList } from '~/kit/lists/PagesList';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { IMAGE_HEIGHT, IMAGE_WIDTH } from '~/kit/tiles/HorizontalScroll';
import type { TileItem } from '~/kit/tiles/TileItem';
import { KitSpacing } from '~/kit/tokens';
import { parseImageUrl } from '~/kit/utilities/images';

const logoSize = 76;

interface MediaGridProps extends Pick<
  ComponentProps<typeof PagesList<TileItem>>,
  'list' | 'empty' | 'onScroll' | 'scrollEventThrottle' | 'ListHeaderComponent'
> {
  /** The URL template of the logo to show until the pictures have loaded. */
  logo?: string;
  /**
   * Replaces the default, which dispatches the action of the tile.
   */
  onPressItem?(item: TileItem): void;
}

/** Media as large tiles, in one column or two. It loads more when the user scrolls. */
export function MediaGrid({
  logo,
  onPressItem = ({ action }) => void dispatch(action),
  ...list
}: MediaGridProps) {
  const { viewPortWidth, edgeSpacing } = useScreenContext();
  const end = usePageEnd(KitSpacing.xl);
  const columns = viewPortWidth <= 640 ? 1 : 2;
  const silhouette = parseImageUrl(logo, logoSize, logoSize, ImageServiceType.WhitePng);

  // The outer edges of a row get `edgeSpacing` and the inner sides 10. In two columns, index 0 has
  // the edge on its left and index 1 on its right, which leaves 20 between them. In one column,
  // `index % 1` is 0, at once the first and the last column, so both sides get the edge.
  const renderTile = ({ item, index }: { item: TileItem; index: number }) => (
    <GridItem
      data={item}
      onPress={() => onPressItem(item)}
      averageColor={item.averageHexColor}
      aspectRatio={1.78}
      imageWidth={2 * IMAGE_WIDTH}
      imageHeight={2 * IMAGE_HEIGHT}
      imageRadius={RadiusStyle.Medium}
      ignoreImageLoad
      silhouetteLogoImage={silhouette}
      silhouetteLogoImageSize={logoSize}
      titleTextSize={16}
      width="100%"
      style={{
        width: `${100 / columns}%`,
        paddingLeft: index % columns ? 10 : edgeSpacing,
        paddingRight: index % columns === columns - 1 ? edgeSpacing : 10,
        marginBottom: KitSpacing.l,
      }}
    />
  );
  return (
    <PagesList
      {...list}
      numColumns={columns}
      renderItem={renderTile}
      contentContainerStyle={[styles.tiles, end]}
    />
  );
}

const styles = StyleSheet.create({
  tiles: { paddingTop: KitSpacing.s },
});

/*
 * Searches for media on a passage and shows one row that stands for all the results. The search
 * asks for a single item, which supplies the subtitle and the picture, while the total from the
 * same response goes to onRelatedMediaPress together with that item. Nothing is rendered without
 * an item, so a first load still under way looks the same as an empty result. The picture is a
 * stack of a colour, a faint logo and the image.
 */
import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { ImageIndicator } from '~/kit/images/ImageIndicator';
import { KitImage, KitListItem } from '~/kit/KitComponents';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import type { ListItem } from '~/kit/rows/ListItem';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { parseImageUrl } from '~/kit/utilities/images';
import { parseSearchResults } from '~/listItems/searchResults';
import { search } from '~/service/SearchService';

export interface RelatedMediaProps {
  osis: string;
  /** The app whose media are searched. */
  appKey?: string;
  relatedMediaTitle?: string;
  /** URL template of a logo, for media without a picture. */
  silhouetteLogoImage?: string;
  /** The title of the passage. */
  bookName?: string;
  /** Receives the number of results, the first result, and the passage. */
  onRelatedMediaPress?(total: number, item: ListItem, osis: string, bookName: string): void;
}

/** A row that links to sermons on the passage. Renders nothing if there are none. */
export function RelatedMedia({
  osis,
  appKey = '',
  relatedMediaTitle = '',
  silhouetteLogoImage,
  bookName = '',
  onRelatedMediaPress,
}: RelatedMediaProps) {
  const colors = useSchemeColors();
  const { colorForScheme } = useThemeContext();
  // The request depends on both appKey and osis, so both belong to the key; otherwise two passages
  // would share one result.
  const load = useLoad(
    ['related-media', appKey, osis],
    async (read, appKey, osis) => {
      const firstItem = { type: ['media-item'], page: 1, size: 1 };
      return bodyOf(
        await search({ appFilterValue: appKey, scripture: osis, ...firstItem, ...read }),
      );
    },
    { isPublic: true },
  );
  // the row renders in the background: it comes just when people read or turn the page
  const data = useDeferredValue(load.data);
  const [item] = data ? parseSearchResults({ body: data }) : [];
  // Covers missing data as well as a result without items. This return has to stay below the
  // hooks, which React must call in the same order on each render.
  if (!item) return null;

  const lineColor = colorForScheme({ light: KitColors.N100, dark: KitColors.N700 });
  return (
    <KitListItem
      title={relatedMediaTitle}
      isTitleBold
      titleColor={colors.textStrong}
      subtitle={item.scriptures}
      subtitleFontSize={16}
      subtitleColor={colors.textMuted}
      ImageComponent={<Picture item={item} silhouetteLogoImage={silhouetteLogoImage} />}
      showRightIconOnAndroid
      bottomBorder={false}
      onPress={() => onRelatedMediaPress?.(data.total, item, osis, bookName)}
      onPressUnderlayColor={lineColor}
      style={[styles.row, { borderColor: lineColor, backgroundColor: colors.background }]}
    />
  );
}

/**
 * Sets the size requested from the image service as well as the size drawn, so the two stay equal.
 */
const logoSize = 20;

/**
 * The image comes last and fills the tile, so it is drawn over the logo. The logo therefore needs
 * no test for whether the item has a picture.
 */
function Picture({
  item,
  silhouetteLogoImage: logo,
}: Pick<RelatedMediaProps, 'silhouetteLogoImage'> & { item: ListItem }) {
  const { colorForScheme } = useThemeContext();
  const { N150, N700 } = KitColors;
  // An empty averageHexColor also falls back to the colour of the scheme, which ?? would not do.
  const backgroundColor = item.averageHexColor || colorForScheme({ light: N150, dark: N700 });
  return (
    <View style={[styles.tile, { backgroundColor }]}>
      {logo ? (
        <KitImage
          source={{
            uri: parseImageUrl(logo, logoSize, logoSize, ImageServiceType.ImagePng, 'fit-white'),
            width: logoSize,
            height: logoSize,
          }}
          animatedStyle={styles.logo}
        />
      ) : null}
      <ImageIndicator
        image={item.image}
        imageWidth={80}
        imageHeight={80}
        imageRadius={KitRadius.s}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

/**
 * The tile clips its content, because the image laid over it would otherwise cover the rounded
 * corners.
 */
const styles = StyleSheet.create({
  row: {
    marginVertical: KitSpacing.m,
    padding: KitSpacing.l,
    borderWidth: 1,
    borderRadius: KitRadius.l,
  },
  tile: {
    width: 85,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.s,
    overflow: 'hidden',
  },
  logo: { opacity: 0.3 },
});

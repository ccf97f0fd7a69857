/*
 * Draws a group as a list item with a large picture and up to three lines under the title. The
 * subtitle and the schedule come with the search result, while the location is loaded separately
 * and its line appears once there is text for it. The window's width decides whether the picture
 * stands above the text or beside it.
 */
import { StyleSheet, View } from 'react-native';

import { formatLocation } from '~/groups/detail/locationText';
import { useGroupLocation } from '~/groups/useGroupLocation';
import { ImageIndicator } from '~/kit/images/ImageIndicator';
import { KitIcon, KitListItem, KitText } from '~/kit/KitComponents';
import type { ListItem } from '~/kit/rows/ListItem';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitFontSize, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';

import { useOpenResult } from '../useOpenResult';
import { useIsGroupMember } from './useIsGroupMember';

/** A group among the search results: its picture, when and where it meets, and how large it is. */
export function GroupResultRow({ item }: { item: ListItem }) {
  const openResult = useOpenResult();
  const { sizeClass, windowWidth } = useSizeClass();
  // Separate from the size class, which sets the title's size and the space below the row.
  const isStacked = windowWidth <= 600;
  // Without a location the hook gets no group id, as membership matters here only for the text of
  // the location. The hook itself must run on every render.
  const isMember = useIsGroupMember(item.locationId && item.id);
  // Builds just the part of a group that holds the location's id. It is undefined if the item has
  // none.
  const { data: location } = useGroupLocation({
    _embedded: item.locationId ? { location: { id: item.locationId } } : undefined,
  });
  // A line without text is left out below. The constant assertion keeps the icons as literal
  // names, which the icon component expects and which also serve as keys.
  const lines = [
    { icon: 'people', text: item.subtitle },
    { icon: 'calendar', text: item.scheduleTitle },
    { icon: 'location', text: location && formatLocation(location, isMember) },
  ] as const;

  return (
    <KitListItem
      title={item.title}
      isTitleBold
      titleFontSize={sizeClass === SizeClass.Small ? KitFontSize.xl : KitFontSize.xxl}
      capitalizeTitles={false}
      ImageComponent={<GroupPicture item={item} isStacked={isStacked} />}
      stackImage={isStacked}
      sectionUnderTitle={lines.map(({ icon, text }) =>
        text ? (
          <View key={icon} style={styles.line}>
            <View aria-hidden>
              <KitIcon name={icon} size={16} color={KitColors.N500} />
            </View>
            <KitText color={KitColors.N500} fontSize={KitFontSize.m} style={styles.text}>
              {text}
            </KitText>
          </View>
        ) : null,
      )}
      bottomBorder={false}
      rightIcon=""
      scaleOnTouch
      onPress={() => openResult(item)}
      style={[styles.row, sizeClass === SizeClass.Large && { marginBottom: KitSpacing.xl }]}
    />
  );
}

/**
 * The size beside the text, and the source of the proportions for the stacked picture.
 */
const size = { width: 232, height: 131 };

/** On phones the picture is as wide as the screen. */
const largeSize = { width: 835, height: Math.round((835 * size.height) / size.width) };

function GroupPicture({ item, isStacked }: { item: ListItem; isStacked: boolean }) {
  // These numbers go to the image. Stacked, they are 835 by 471, from 835 * 131 / 232 = 471.5
  // rounded down to the nearest whole number, while the box takes its size from the styles.
  // Without an image, an icon shows on the coloured box.
  const { width, height } = isStacked ? largeSize : size;
  return (
    <View
      aria-hidden
      style={[
        KitShadow.m,
        styles.picture,
        isStacked ? styles.stacked : size,
        { backgroundColor: item.averageHexColor ?? KitColors.N150 },
      ]}>
      {!item.image && <KitIcon name="people" size={36} color={KitColors.N300} />}
      <ImageIndicator
        image={item.image}
        imageWidth={width}
        imageHeight={height}
        imageRadius={KitRadius.m}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

/**
 * A stacked picture fills the width and gets its height from the ratio 232 / 131, so a width of
 * 464 gives a height of 262.
 */
const styles = StyleSheet.create({
  row: { marginHorizontal: KitSpacing.xl, borderRadius: KitSpacing.s },
  line: { flexDirection: 'row', alignItems: 'center', marginTop: KitSpacing.xs },
  text: { flexShrink: 1, marginLeft: KitSpacing.s },
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: KitSpacing.m,
    borderRadius: KitRadius.m,
  },
  stacked: { width: '100%', aspectRatio: size.width / size.height },
});

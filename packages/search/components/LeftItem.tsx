/*
 * Draws the picture at the left of a result row. An app returns early with its icon; every other
 * type gets a coloured box with the faint root logo in it, and the picture that the table holds
 * for the type is laid over the logo. A type without an entry in the table shows just the box and
 * the logo.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { ImageIndicator } from '~/kit/images/ImageIndicator';
import { KitImage } from '~/kit/images/KitImage';
import { KitAppIcon, KitAvatar, KitIcon } from '~/kit/KitComponents';
import type { ListItem } from '~/kit/rows/ListItem';
import { KitColors, KitRadius } from '~/kit/tokens';
import { parseImageUrl } from '~/kit/utilities/images';

import { useRootLogo } from '../useRootLogo';

/**
 * Both the requested size of the logo image and the size at which it is drawn.
 */
const logoSize = 20;

/** What stands left of a search result, by its type. */
const pictures: Record<string, (item: ListItem) => ReactElement> = {
  'media-item': ({ image }) => (
    <ImageIndicator
      image={image}
      imageWidth={224}
      imageHeight={126}
      imageRadius={KitRadius.s}
      style={StyleSheet.absoluteFill}
    />
  ),
  // Fills the box with its own background, so the logo behind it doesn't show through an opaque
  // colour.
  topic: ({ averageHexColor }) => (
    <View
      aria-hidden
      style={[styles.topic, { backgroundColor: averageHexColor ?? KitColors.N100 }]}>
      <KitIcon name="thread" size={20} color={KitColors.N900} />
    </View>
  ),
  speaker: ({ image, title }) => <KitAvatar size={48} imageUrl={image} nickname={title} />,
};

export function LeftItem({ item }: { item: ListItem }) {
  // The hook stands before the return for apps, which don't use the logo, because hooks must run
  // in the same order on every render.
  const logo = useRootLogo();
  const { type = '', image, averageHexColor } = item;
  if (type === 'app') return <KitAppIcon size={36} imageUrl={image} />;
  const uri = parseImageUrl(logo, logoSize, logoSize, ImageServiceType.ImagePng);
  return (
    <View
      style={[
        styles.box,
        type === 'speaker' && styles.round,
        { backgroundColor: averageHexColor ?? KitColors.N150 },
      ]}>
      <KitImage source={{ uri, width: logoSize, height: logoSize }} style={styles.logo} />
      {pictures[type]?.(item)}
    </View>
  );
}

const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' };

/**
 * The box of 85 by 48 has nearly the shape of the 224 by 126 media image (1.77 and 1.78). For a
 * speaker, "round" must follow "box" in the style array: it replaces the width by 48, which equals
 * the height and so gives a circle.
 */
const styles = StyleSheet.create({
  box: { ...centred, width: 85, height: 48, borderRadius: KitRadius.s, overflow: 'hidden' },
  round: { width: 48, borderRadius: KitRadius.full },
  logo: { position: 'absolute', opacity: 0.3 },
  topic: { ...StyleSheet.absoluteFill, ...centred },
});

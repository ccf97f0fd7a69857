/*
 * Shows round covers as a radio group, with a button for the photo library in front. It holds no
 * state: the parent passes the chosen address and the group's own pictures, and gets a press back
 * through setChannelImage or onPickPress. The stock covers come from the settings and follow the
 * group's own.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import settings from '#settings';

import { ImageServiceType } from '~/kit/constants';
import { Picture } from '~/kit/images/Picture';
import { KitIcon, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';
import { createImageUrl, parseImageUrl } from '~/kit/utilities/images';

/**
 * Diameter of each circle, and also the size requested for the picture in it.
 */
const size = 56;

interface ChannelAvatarListProps {
  /** The address of the chosen cover. */
  channelImage: string;
  /** The covers of this group: a picked picture, and the one that it has. */
  ownImages: readonly string[];
  /**
   * Gets the full address, not the resized one that is used for display.
   */
  setChannelImage(address: string): void;
  onPickPress(): void;
}

/** The covers that a group can choose from, after a button to pick a picture of the device. */
export function ChannelAvatarList({
  channelImage,
  ownImages,
  setChannelImage,
  onPickPress,
}: ChannelAvatarListProps) {
  const { t } = useTranslation('common');
  const stockImages = settings.stockCovers.map(id => createImageUrl(id)!);
  // The Set keeps the first position of each address and drops repeats, which the keys below need
  // to stay unique. With own images '' and A and stock covers A and B, the result is A, B: the
  // empty entry is filtered out and A appears once, in front.
  const images = new Set([...ownImages.filter(Boolean), ...stockImages]);
  return (
    <ArrowKeyGroup role="radiogroup" aria-label={t('photo')} style={styles.list}>
      <View style={styles.ring}>
        <KitTouchable aria-label={t('photoLibrary')} style={styles.touchable} onPress={onPickPress}>
          <View style={styles.circle}>
            <KitIcon name="image" size={20} color={KitColors.N900} />
          </View>
        </KitTouchable>
      </View>
      {[...images].map((address, index) => {
        // Compares the addresses exactly, so no cover is marked if the chosen one is not in the
        // list.
        const isChosen = address === channelImage;
        return (
          <View key={address} style={[styles.ring, isChosen && styles.chosen]}>
            <KitTouchable
              role="radio"
              aria-checked={isChosen}
              aria-label={`${t('photo')} ${index + 1}`}
              style={styles.touchable}
              onPress={() => setChannelImage(address)}>
              <Picture
                accessibilityLabel=""
                contentFit="cover"
                source={parseImageUrl(address, size, size, ImageServiceType.ImageJpeg)}
                style={styles.circle}
              />
            </KitTouchable>
          </View>
        );
      })}
    </ArrowKeyGroup>
  );
}

/**
 * Each ring has its border from the start, only transparent, so choosing a cover changes a colour
 * and moves nothing. A ring measures 56 + 2 * 3 + 2 * 3 = 68 across.
 */
const styles = StyleSheet.create({
  list: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.xs, flexShrink: 1 },
  ring: { padding: 3, borderWidth: 3, borderColor: 'transparent', borderRadius: KitRadius.full },
  chosen: { borderColor: KitColors.brand },
  touchable: { borderRadius: KitRadius.full },
  circle: {
    width: size,
    height: size,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N100,
  },
});

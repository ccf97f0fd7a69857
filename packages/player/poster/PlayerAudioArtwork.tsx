/*
 * Fills the player with the item's color and, when there is a picture address, stacks a blurred
 * copy, a tint of that color and a sharp square over it. Later layers are drawn on top, so the
 * tint covers the blur but not the square. Without an address only the color remains.
 */
import { StyleSheet, View } from 'react-native';

import { Picture } from '~/kit/images/Picture';
import { KitColors, KitShadow } from '~/kit/tokens';
import { transparentHexColor } from '~/kit/utilities/colors';
import { withImageFilter } from '~/kit/utilities/images';

interface PlayerAudioArtworkProps {
  url?: string;
  color?: string;
  playerContainerDimensions: { width: number; height: number };
}

/** The item's square picture before a blurred copy of it, while the sound plays alone. */
export function PlayerAudioArtwork({
  url,
  color = KitColors.N800,
  playerContainerDimensions: { width, height },
}: PlayerAudioArtworkProps) {
  // The shorter side, so that the square fits whole in either orientation: a player of 640 by 360
  // gives 360, which leaves 140 of blur at the left and right.
  const side = Math.min(width, height);
  return (
    <View style={[styles.cover, { backgroundColor: color }]}>
      {url ? (
        <>
          <Picture
            accessibilityLabel=""
            source={withImageFilter(url, 'blur')}
            style={StyleSheet.absoluteFill}
          />
          <View
            style={[StyleSheet.absoluteFill, { backgroundColor: transparentHexColor(color, 80) }]}
          />
          <View style={[KitShadow.xl, { width: side, height: side, backgroundColor: color }]}>
            <Picture accessibilityLabel="" source={url} style={StyleSheet.absoluteFill} />
          </View>
        </>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});

/*
 * Draws the current subtitle in a box near the bottom of the player, centred, and lets presses
 * through to whatever lies beneath. It has no state: text, player width and visibility of the
 * controls arrive as props.
 */
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitRadius, KitSpacing } from '~/kit/tokens';

import type { ControlsRegion } from './ControlsRegion';

/** The subtitles, above the lower controls while these are visible. */
export function SubtitleText({ player, controls, layout }: ControlsRegion) {
  // Sound alone shows no subtitles, even if a text is still set.
  if (!player.subtitleText || player.mediaType === 'audio') return null;
  const lowerControls = layout.isCompact ? 92 : 76;
  // 1.8% of the player width, kept between 14 and 28: a width of 1000 gives 18, 400 gives 14 and
  // 1600 gives 28.
  const fontSize = Math.min(28, Math.max(14, player.playerContainerDimensions.width * 0.018));
  return (
    <View style={[styles.area, { bottom: controls.areControlsVisible ? lowerControls : 24 }]}>
      <View style={styles.box}>
        <KitText white semiBold center fontSize={fontSize} lineHeight={1.35 * fontSize}>
          {player.subtitleText}
        </KitText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    right: 0,
    left: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  box: {
    maxWidth: '86%',
    paddingHorizontal: KitSpacing.m,
    paddingVertical: KitSpacing.xs,
    borderRadius: KitRadius.s,
    backgroundColor: '#000000b3',
  },
});

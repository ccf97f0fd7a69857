/*
 * Picks what lies on the picture of a media item: an error, the play icon, a loader or nothing.
 * The checks run in that order of priority, so off the web an error hides the icon even if audio
 * or video was found.
 */
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitIconCircle, KitLoader, KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import type { MediaStatus } from '~/media/useMediaStatus';

interface PlayButtonProps extends Pick<
  MediaStatus,
  'playlistData' | 'broadcastData' | 'hasAudio' | 'hasVideo' | 'error'
> {
  /** The width of the picture, in points. */
  mediaWidth: number;
}

/** Shows on the picture of a media item whether it can be played. The picture takes the presses. */
export function PlayButton({
  mediaWidth,
  broadcastData,
  playlistData,
  hasAudio,
  hasVideo,
  error,
}: PlayButtonProps) {
  const isWeb = hostPlatform === 'web';
  if (error && !isWeb) {
    return (
      <View style={[styles.error, { width: mediaWidth / 1.5 }]}>
        <KitText white center>
          {error}
        </KitText>
      </View>
    );
  }
  // Websites show the icon whatever the status, because a press there opens a page.
  if (isWeb || hasAudio || hasVideo) {
    return (
      <KitIconCircle
        name="play"
        size={24}
        circleSize={60}
        color={KitColors.N0}
        backgroundColor={KitColors.N10006}
      />
    );
  }
  // Data without audio or video means that loading has ended with nothing to play, so the loader
  // goes away.
  return playlistData || broadcastData ? null : <KitLoader size={40} delay={500} />;
}

const styles = StyleSheet.create({
  error: {
    padding: KitSpacing.s,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N10006,
  },
});

/*
 * Draws a media item of a list as two separate press targets. An absolutely placed link fills the
 * background and opens the item's page, while the picture in front of it is a button that starts
 * playback. The content layer takes no presses itself, so a press on the text lands on the link
 * behind it. `getMedia` works out from the item's record whether there is video or audio, and the
 * picture combines that with the user's progress to choose its label, its badge and the position
 * where playback starts.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { KitIconCircle, KitTouchable } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { EActionHandlers } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
import { DurationLabel } from '~/kit/tiles/DurationLabel';
import { ProgressBand } from '~/kit/tiles/ProgressBand';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { animateActive, animateHover, animatePressOut } from '~/kit/touch/feedback';
import { Hoverable } from '~/kit/touch/Hoverable';
import { WebLinkWrapper } from '~/kit/touch/WebLinkWrapper';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { formatDuration } from '~/kit/utilities/formatDuration';

import { canResume } from '../canResume';
import { AspectRatioBox } from '../frame/AspectRatioBox';
import { ImageContainer } from '../frame/ImageContainer';
import { getMediaItemPath } from '../mediaPaths';
import type { MediaPlay } from '../MediaPlayService';
import { audioOutputsOf, type MediaItem } from '../mediaRecords';
import { noteStart } from '../playbackStart';
import { getPlaylistUrl } from '../playlistUrl';
import { MediaItemRowText } from './MediaItemRowText';
import { useMediaItemsListSize } from './useMediaItemsListSize';

interface MediaItemRowProps {
  mediaItem: MediaItem;
  /** The user's progress in the item. */
  mediaPlay?: MediaPlay;
}

/**
 * Without an embedded video, both lists are empty and `video` is undefined, so `hasVideo` then
 * depends on the item's own URLs. An item with nothing but an external URL is playable but gets no
 * `duration`, because that comes from the outputs, the video's before the audio's.
 */
function getMedia(item: MediaItem) {
  const { playlists = [], 'video-outputs': outputs = [] } = item._embedded?.video?._embedded ?? {};
  const [video] = outputs;
  const [audio] = audioOutputsOf(item);
  return {
    hasVideo: Boolean(
      item.external_video_url || item.external_m3u8_url || playlists.length || video,
    ),
    hasAudio: Boolean(item.external_audio_url || audio),
    duration: video?.duration ?? audio?.duration,
  };
}

/** A media item in a list. The row opens the item's page, and its picture plays the item. */
export function MediaItemRow({ mediaItem, mediaPlay }: MediaItemRowProps) {
  const { push } = useRouter();
  const { customPath } = useShellContext().url;
  const colors = useSchemeColors();
  const { margin, tShirtSize } = useMediaItemsListSize();
  const path = getMediaItemPath(customPath, mediaItem);
  // Half the gap between rows. With a margin of 24, the link reaches 12 beyond the content on
  // every side, so the areas of two neighbours meet in the middle and leave no dead strip between
  // them. It has to follow the `gap` that the list sets from the same `margin`.
  const inset = -margin / 2;
  return (
    <View>
      <Hoverable>
        {isHovered => (
          <View style={{ position: 'absolute', inset }}>
            <WebLinkWrapper href={`/u${path}`}>
              <KitTouchable
                role="link"
                aria-label={mediaItem.title}
                onPress={() => push(path)}
                ripple={false}
                underlayColor={colors.pressed}
                style={[styles.area, isHovered && { backgroundColor: colors.hovered }]}>
                <View />
              </KitTouchable>
            </WebLinkWrapper>
          </View>
        )}
      </Hoverable>
      <View style={[styles.content, { gap: tShirtSize === 's' ? KitSpacing.m : KitSpacing.xl }]}>
        <Thumbnail mediaItem={mediaItem} mediaPlay={mediaPlay} path={path} />
        <MediaItemRowText mediaItem={mediaItem} />
      </View>
    </View>
  );
}

function Thumbnail({ mediaItem, mediaPlay, path }: MediaItemRowProps & { path: string }) {
  const { t } = useTranslation('common');
  const { push } = useRouter();
  const { imageWidth, tShirtSize } = useMediaItemsListSize();
  // Kept in state with a lazy initializer, so that one animated value lives as long as the
  // thumbnail. A new value on a later render would cut off a running animation.
  const [scale] = useState(() => new Animated.Value(1));
  const { hasVideo, hasAudio, ...media } = getMedia(mediaItem);
  const isPlayable = hasVideo || hasAudio;
  // In milliseconds. `||` instead of `??` lets a stored duration of 0 give way to the item's own.
  // If neither is known, the picture shows no band and no length.
  const duration = mediaPlay?.duration_ms || media.duration;
  const played = mediaPlay?.progress_ms ?? 0;
  // `played` is what the band shows, `progress` is where playback starts. When `canResume` refuses
  // the position, playback starts at 0 but the band still shows how far the user got: 2,700,000 of
  // 3,600,000 ms is 75 percent either way.
  const progress = canResume(played, duration) ? played : 0;

  // The web, and items with nothing to play, go to the item's page with `autoplay` in the query.
  // There `t` is in whole seconds, so 754,600 ms becomes `&t=755`. A progress of 0 leaves `t` out.
  function play() {
    if (hostPlatform === 'web' || !isPlayable) {
      const start = progress ? `&t=${Math.round(progress / 1000)}` : '';
      return push(`${path}?autoplay${start}`);
    }
    // Gets the same `progress` as `positionMsec` below, so the noted start and the requested one
    // agree. Change them together.
    noteStart(mediaItem.id, mediaPlay, progress);
    // The shell takes the position in milliseconds, unlike `t` in the page's URL. An item with
    // both video and audio is played as video.
    void dispatch({
      handler: hasVideo ? EActionHandlers.Video : EActionHandlers.Audio,
      url: getPlaylistUrl(mediaItem.id),
      positionMsec: progress,
      authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    });
  }

  // Hovering and pressing drive the same `scale`, so the last animation started decides the size.
  // The band needs `mediaPlay` and the duration label needs its absence, so the two never cover
  // each other.
  return (
    <Hoverable onHoverIn={() => animateHover(scale)} onHoverOut={() => animatePressOut(scale)}>
      <Animated.View style={{ width: imageWidth, transform: [{ scale }] }}>
        <KitTouchable
          role="button"
          aria-label={`${t('play')}: ${mediaItem.title}${duration ? `, ${formatDuration(duration / 1000)}` : ''}`}
          onPress={play}
          onPressIn={() => animateActive(scale)}
          onPressOut={() => animatePressOut(scale)}
          ripple={false}
          underlayColor={KitColors.N1000}
          style={[styles.thumbnail, KitShadow.xl]}>
          <AspectRatioBox style={styles.clip}>
            <ImageContainer image={mediaItem._embedded?.images?.[0]} borderRadius={0} />
            {duration && mediaPlay ? (
              <ProgressBand
                percentage={Math.min(100, Math.round((played * 100) / duration))}
                duration={duration}
              />
            ) : null}
            {duration && !mediaPlay ? (
              <DurationLabel duration={duration} wrapperStyle={styles.duration} />
            ) : null}
            {isPlayable && (
              <View style={styles.badge}>
                <KitIconCircle
                  name="play"
                  color={KitColors.N1000}
                  backgroundColor={KitColors.N0}
                  {...(tShirtSize === 's'
                    ? { circleSize: 24, size: 12 }
                    : { circleSize: 34, size: 18 })}
                />
              </View>
            )}
          </AspectRatioBox>
        </KitTouchable>
      </Animated.View>
    </Hoverable>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, borderRadius: KitRadius.m },
  content: { flexDirection: 'row', pointerEvents: 'box-none' },
  thumbnail: { borderRadius: KitRadius.m },
  clip: { borderRadius: KitRadius.m, overflow: 'hidden' },
  duration: { position: 'absolute', right: 0, bottom: 0 },
  badge: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

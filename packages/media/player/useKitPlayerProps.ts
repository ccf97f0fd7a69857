import { useRef } from 'react';

import { ImageServiceType } from '~/kit/constants';
import { dateFormats, dateFormatterUTC } from '~/kit/dates';
import { joinParts } from '~/kit/rows/ListItem';
import { useShellContext } from '~/kit/ShellContext';
import { parseImageUrl } from '~/kit/utilities/images';
import { formatReferences } from '~/kit/utilities/scripture';
import type { KitPlayerProps, KitPlayerRefHandle } from '~/player/KitPlayerProps';
import { parseVideoOutputs } from '~/player/video/parseVideoOutputs';

import { audioOutputsOf, findImage, type MediaItem } from '../mediaRecords';
import { useLiveBroadcastPolling } from './useLiveBroadcastPolling';
import { useMediaPlay } from './useMediaPlay';

const artworkSize = 1024;

export const parseAudioOutputs = (item: MediaItem): string | undefined =>
  item.external_audio_url || audioOutputsOf(item)[0]?._links?.related?.href;

/** The date, the speaker and the passages of a media item, as plain text. */
export const getSubtitle = ({ date, speaker, scriptures }: MediaItem) =>
  joinParts([
    date && dateFormatterUTC(date, dateFormats.shortDay),
    speaker,
    formatReferences(scriptures),
  ]);

function getArtwork(item: MediaItem) {
  const image = findImage(item, 'square');
  const template = image?._links?.dynamic?.href;
  const { width, height } = image ?? {};
  const url = parseImageUrl(
    template,
    width || artworkSize,
    height || artworkSize,
    ImageServiceType.ImageJpeg,
  );
  return { url, color: image?.average_color_hex };
}

/**
 * The props with which `KitPlayer` plays a media item. They follow the status of its live stream,
 * start where the user stopped, and save the user's progress. A live stream with a chat plays on the
 * page of the chat, which `openLiveChat` opens. `startAt` is a second at which to start instead.
 */
export function useKitPlayerProps(item: MediaItem, openLiveChat: () => void, startAt?: number) {
  const { app, url } = useShellContext();
  const player = useRef<KitPlayerRefHandle>(null);
  const { broadcastData, isLive } = useLiveBroadcastPolling({
    broadcast: item._embedded?.broadcast,
  });
  const { mediaPlay, updateMediaPlay, followPlayer } = useMediaPlay({
    mediaItemId: item.id,
    playerRef: player,
    isLive,
    startAt,
  });

  const video = parseVideoOutputs(item);
  const audio = parseAudioOutputs(item);
  const recording = video && audio ? { video, audio } : (video ?? audio ?? '');
  const poster = findImage(item, 'wide');

  return {
    ref: player,
    data: {
      appKey: app.appKey,
      customPath: url.customPath,
      mediaItemShortCode: item.short_code,
      title: item.title,
      subtitle: getSubtitle(item),
      url: broadcastData?.status === 'scheduled' ? '' : recording,
      audioArtwork: getArtwork(item),
      broadcastStartAt: broadcastData?.start_at,
      broadcastStatus: broadcastData?.status,
    },
    branding: app.branding,
    isLive,
    mediaType: audio && !video ? 'audio' : 'video',
    prePlayPoster: {
      url: poster?._links?.dynamic?.href,
      color: poster?.average_color_hex,
      progressMs: mediaPlay?.progress_ms,
      durationMs: mediaPlay?.duration_ms,
    },
    seekToTimestamp: startAt,
    previousTimestamp: (mediaPlay?.progress_ms ?? 0) / 1000,
    controlOverrides: { settings: !isLive, legacyLiveChat: false },
    onPlayOverride: isLive && broadcastData?.chat?.enabled ? openLiveChat : undefined,
    onPause: updateMediaPlay,
    onSeekEnd: updateMediaPlay,
    onProgress: followPlayer,
  } satisfies KitPlayerProps & { ref: unknown };
}

import type Hls from 'hls.js';

import { loadScripts } from '~/kit/loadScripts';

import { isStream } from './fileExtension';
import { keepLoading } from './keepLoading';
import type { QualityLevel, SubtitleTrack } from './PlayerVideoProps';

/** All subtitles of a video element. */
export const tracksOf = ({ textTracks }: HTMLVideoElement) =>
  Array.from(textTracks as ArrayLike<TextTrack>);

interface MediaEvents {
  /** Called when the live edge has moved, and with undefined for a recording. */
  onLiveEdge(seconds: number | undefined): void;
  /** Called when the media can't be loaded, after all retries. */
  onFail(message: string): void;
}

/** Seconds of media to load before and after the user has pressed play. */
const bufferBeforePlay = 10;
const bufferWhilePlaying = 60;

/**
 * Loads media into a video element. hls.js plays streams, because it offers quality levels and runs
 * in all browsers but old iPhones: there, the browser plays the stream itself.
 */
export function openMedia(video: HTMLVideoElement, uri: string, events: MediaEvents) {
  let hls: Hls | undefined;
  let loading: ReturnType<typeof keepLoading> | undefined;
  let isClosed = false;

  const fail = () => events.onFail(video.error?.message || 'The media could not be loaded');
  const loadMore = () => {
    if (hls) hls.config.maxMaxBufferLength = bufferWhilePlaying;
  };
  video.addEventListener('error', fail);
  video.addEventListener('play', loadMore, { once: true });

  async function openStream() {
    const { default: HlsPlayer } = await loadScripts(() => import('hls.js'));
    if (isClosed) return;
    if (!HlsPlayer.isSupported()) {
      video.src = uri;
      return;
    }
    hls = new HlsPlayer({
      capLevelToPlayerSize: true,
      maxMaxBufferLength: video.paused ? bufferBeforePlay : bufferWhilePlaying,
    });
    loading = keepLoading(hls, video);
    const { MANIFEST_PARSED, LEVEL_UPDATED, ERROR } = HlsPlayer.Events;
    hls.on(MANIFEST_PARSED, (_, { subtitleTracks }) => {
      // people choose whether they want subtitles, not the stream
      for (const track of subtitleTracks) track.default = false;
    });
    let isLive = false;
    hls.on(LEVEL_UPDATED, (_, { details }) => {
      isLive = details.live;
      events.onLiveEdge(isLive ? (hls!.liveSyncPosition ?? details.edge) : undefined);
    });
    // a recording that can't go on has failed, but a live stream may come back at any time
    const canWait = () =>
      video.readyState >= (isLive ? video.HAVE_METADATA : video.HAVE_FUTURE_DATA);
    let lastRecovery = 0;
    hls.on(ERROR, (_, { fatal, type, details }) => {
      if (!fatal) return;
      if (type === HlsPlayer.ErrorTypes.NETWORK_ERROR && canWait()) return loading!.restartSoon();
      const isBroken = type === HlsPlayer.ErrorTypes.MEDIA_ERROR;
      if (!isBroken || Date.now() - lastRecovery < 5000) return events.onFail(details);
      lastRecovery = Date.now();
      hls!.recoverMediaError();
    });
    hls.loadSource(uri);
    hls.attachMedia(video);
  }

  if (isStream(uri)) openStream().catch((error: Error) => events.onFail(error.message));
  else video.src = uri;

  const labelOf = (level: number) => {
    const { height, bitrate } = hls?.levels[level] ?? {};
    if (height) return `${height}p`;
    return bitrate ? `${Math.round(bitrate / 1000)} kbps` : '';
  };

  return {
    /** "Auto" comes first, then the best quality. */
    getQualityLevels(): QualityLevel[] {
      const levels = (hls?.levels ?? []).map((_, level) => ({ level, label: labelOf(level) }));
      return levels.length > 1 ? [{ level: -1, label: 'Auto' }, ...levels.reverse()] : [];
    },
    getCurrentQualityLabel: () => labelOf(hls?.currentLevel ?? -1),
    getChosenLevel: () => hls?.manualLevel ?? -1,
    selectQualityLevel(level: number) {
      if (hls) hls.nextLevel = level; // `currentLevel` would interrupt playback
    },

    getSubtitleTracks: (): SubtitleTrack[] =>
      hls
        ? hls.subtitleTracks.map(({ name, lang = '' }) => ({ name, lang }))
        : tracksOf(video).map(({ label, language }) => ({ name: label, lang: language })),
    selectSubtitleTrack(index: number) {
      if (hls) {
        hls.subtitleDisplay = false; // `SubtitleText` shows them
        hls.subtitleTrack = index;
      } else {
        tracksOf(video).forEach((track, at) => {
          track.mode = at === index ? 'hidden' : 'disabled';
        });
      }
    },

    /** The newest position of a live stream that plays without a pause. */
    getLiveEdge: () => hls?.liveSyncPosition ?? undefined,

    close() {
      isClosed = true;
      video.removeEventListener('error', fail);
      video.removeEventListener('play', loadMore);
      loading?.end();
      hls?.destroy();
      video.removeAttribute('src');
      video.load(); // frees the memory of the old media
    },
  };
}

export type OpenMedia = ReturnType<typeof openMedia>;

import { useReader } from '~/auth/useReader';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getMsecUTC } from '~/kit/dates';
import { useClock } from '~/kit/hooks/useClock';
import { useIsInForeground } from '~/kit/hooks/useIsInForeground';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { type BroadcastStatus, isPlannedOrLive } from '~/player/KitPlayerProps';

import { usePlaylist } from './usePlaylist';

const formats = { audio: ['audio', 'mp3', 'm4a'], video: ['video', 'mp4', 'm3u8'] };

const pollMs = 10_000;

/** Polling starts this long before the planned start of a stream. */
const leadTimeMs = 10 * 60_000;

interface Options {
  /** The URL of the item's playlist. */
  playlistUrl?: string;
  /** Polls the status of a live stream, from ten minutes before its start until it has ended. */
  enablePolling?: boolean;
  /** The provider whose token is sent to load the playlist. */
  authProviderId?: string;
}

export type MediaStatus = ReturnType<typeof useMediaStatus>;

/** Loads whether a media item has audio or video, and the status of its live stream, if any. */
export function useMediaStatus({ playlistUrl, enablePolling = false, authProviderId }: Options) {
  const playlist = usePlaylist(playlistUrl, authProviderId);
  const [entry] = playlist.data?.playlist ?? [];
  const broadcastData = entry?.broadcast ?? undefined;
  const has = (medium: keyof typeof formats) =>
    Boolean(entry?.media?.some(({ format = '' }) => formats[medium].includes(format)));

  const start = broadcastData && getMsecUTC(broadcastData.start_at);
  const startsWithin = (ms: number) => start !== undefined && start - Date.now() < ms;
  // the countdown shows whole seconds: at 0 the stream has started
  const hasBroadcastStarted = () => startsWithin(1000);

  const isInForeground = useIsInForeground();
  const isVisible = useScreenVisibility();
  function needsPolling(status?: BroadcastStatus) {
    if (!enablePolling || !isInForeground) return false;
    if (!status) return true;
    // A covered screen polls until the stream is live. Otherwise it would notice this only when the
    // user returns, and start the player then.
    const isNeeded = isVisible || status !== 'live' || !hasBroadcastStarted();
    return isNeeded && isPlannedOrLive(status) && startsWithin(leadTimeMs);
  }

  const statusUrl = broadcastData?._links?.self?.href;
  const status = useBroadcastStatus(statusUrl, needsPolling);
  const broadcastStatus = status.data ?? 'none';
  const isPolling = isPlannedOrLive(broadcastStatus);
  const mayChange = Boolean(broadcastData) && (isPolling || broadcastStatus === 'none');
  const broadcastStarted = useClock(hasBroadcastStarted, mayChange);
  useClock(() => startsWithin(leadTimeMs), mayChange); // re-renders when polling must begin
  const isOnAir = broadcastStatus === 'live' && broadcastStarted;

  useOnReturn(() => {
    playlist.reload();
    status.reload();
  });

  const isStatusUnknown = broadcastData && (!statusUrl || status.failure);
  const isMediaUnknown = playlist.failure && !status.data;
  const problem = isStatusUnknown ? 'Could not get event status' : 'Could not get media';
  return {
    playlistData: playlist.data,
    broadcastData,
    broadcastStatus,
    broadcastStarted,
    /** True while the stream can be watched. */
    isOnAir,
    hasAudio: has('audio'),
    hasVideo: has('video'),
    isPolling,
    error: isStatusUnknown || isMediaUnknown ? problem : '',
  };
}

function useBroadcastStatus(
  url: string | undefined,
  needsPolling: (status?: BroadcastStatus) => boolean,
) {
  const { read } = useReader(QUENTERRA_AUTH_PROVIDER_ID, { isOpenToGuests: true });
  return useLoad(
    url && ['broadcast-status', url],
    async ({ signal }, url) => {
      const body = bodyOf(await read<{ status?: BroadcastStatus }>({ url, signal }));
      return body?.status || undefined;
    },
    {
      keepsLast: false,
      every: status => (needsPolling(status) ? pollMs : undefined),
    },
  );
}

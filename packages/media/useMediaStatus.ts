import { useReader } from '~/auth/useReader';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getMsecUTC } from '~/kit/dates';
import { useClock } from '~/kit/hooks/useClock';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';

import { usePlaylist } from './usePlaylist';

export type BroadcastStatus = 'scheduled' | 'live' | 'ended' | 'on-demand' | 'never-happened';

const formats = { audio: ['audio', 'mp3', 'm4a'], video: ['video', 'mp4', 'm3u8'] };

const pollMs = 10_000;

/** Whether the stream is still to come, or running. */
const isComing = (status: string) => status === 'scheduled' || status === 'live';

interface Options {
  /** The URL of the item's playlist. */
  playlistUrl?: string;
  /** Follows a live stream until it is over. */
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

  const statusUrl = broadcastData?._links?.self?.href;
  const status = useBroadcastStatus(statusUrl, enablePolling);
  const broadcastStatus = status.data ?? 'none';
  const isPolling = isComing(broadcastStatus);
  const mayChange = Boolean(broadcastData) && (isPolling || broadcastStatus === 'none');

  useOnReturn(() => {
    playlist.reload();
    status.reload();
  });

  const start = broadcastData && getMsecUTC(broadcastData.start_at);
  // whole seconds count, so the last part of one doesn't
  const hasBroadcastStarted = () => start !== undefined && start - Date.now() < 1000;
  const broadcastStarted = useClock(hasBroadcastStarted, mayChange);

  const isStatusUnknown = broadcastData && (!statusUrl || status.failure);
  const isMediaUnknown = playlist.failure && !status.data;
  const problem = isStatusUnknown ? 'Could not get event status' : 'Could not get media';
  return {
    playlistData: playlist.data,
    broadcastData,
    broadcastStatus,
    broadcastStarted,
    /** True while the stream can be watched. */
    isOnAir: broadcastStatus === 'live' && broadcastStarted,
    hasAudio: has('audio'),
    hasVideo: has('video'),
    isPolling,
    error: isStatusUnknown || isMediaUnknown ? problem : '',
  };
}

function useBroadcastStatus(url: string | undefined, isFollowed: boolean) {
  const { read } = useReader(QUENTERRA_AUTH_PROVIDER_ID, { isOpenToGuests: true });
  return useLoad(
    url && ['broadcast-status', url],
    async ({ signal }, url) => {
      const body = bodyOf(await read<{ status?: BroadcastStatus }>({ url, signal }));
      return body?.status || undefined;
    },
    {
      keepsLast: false,
      every: status => (isFollowed && (!status || isComing(status)) ? pollMs : undefined),
    },
  );
}

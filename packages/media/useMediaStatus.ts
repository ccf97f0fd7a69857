import { useEffect, useEffectEvent } from 'react';

import { getMsecUTC } from '~/kit/dates';
import { useClock } from '~/kit/hooks/useClock';
import { useIsInForeground } from '~/kit/hooks/useIsInForeground';
import { useLoad } from '~/kit/hooks/useLoad';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { useRetry } from '~/kit/hooks/useRetry';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { useShellContext } from '~/kit/ShellContext';
import type { ServiceResponse } from '~/service/BaseService';
import { readAsGuest } from '~/service/readAsGuest';

import { usePlaylist, useUserToken } from './usePlaylist';

export type BroadcastStatus = 'scheduled' | 'live' | 'ended' | 'on-demand' | 'never-happened';

const formats = { audio: ['audio', 'mp3', 'm4a'], video: ['video', 'mp4', 'm3u8'] };

const pollMs = 10_000;

/** Polling starts this long before the planned start of a stream. */
const leadTimeMs = 10 * 60_000;

interface Options {
  /** The item's playlist at the feeds service. */
  playlistUrl?: string;
  /** Polls the status of a live stream, from ten minutes before its start until it has ended. */
  enablePolling?: boolean;
  /** Whose token the playlist is read with. */
  authProviderId?: string;
}

export type MediaStatus = ReturnType<typeof useMediaStatus>;

/** Whether a media item can be heard or seen, and how its live stream stands, if it has one. */
export function useMediaStatus({ playlistUrl, enablePolling = false, authProviderId }: Options) {
  const playlist = usePlaylist(playlistUrl, authProviderId);
  useRetry(playlist);
  const [entry] = playlist.data?.playlist ?? [];
  const broadcastData = entry?.broadcast ?? undefined;
  const has = (medium: keyof typeof formats) =>
    Boolean(entry?.media?.some(({ format = '' }) => formats[medium].includes(format)));

  const statusUrl = broadcastData?._links?.self?.href;
  const status = useBroadcastStatus(statusUrl);
  const broadcastStatus = status.data?.status ?? 'none';
  const isPolling = broadcastStatus === 'scheduled' || broadcastStatus === 'live';
  const mayChange = Boolean(broadcastData) && (isPolling || broadcastStatus === 'none');

  const start = broadcastData && getMsecUTC(broadcastData.start_at);
  const startsWithin = (ms: number) => start !== undefined && start - Date.now() < ms;
  // whole seconds count, so the last part of one doesn't
  const broadcastStarted = useClock(() => startsWithin(1000), mayChange);
  const isNear = useClock(() => startsWithin(leadTimeMs), mayChange);

  const isOnAir = broadcastStatus === 'live' && broadcastStarted;

  const askAgain = useEffectEvent(() => {
    if (!status.isLoading) status.reload();
  });
  const isInForeground = useIsInForeground();
  const isVisible = useScreenVisibility();
  // a covered screen polls until the stream is live, or it would start the stream when the user returns
  const isNeeded = isInForeground && (isVisible || !isOnAir);
  const polls = enablePolling && isNeeded && mayChange && (isNear || broadcastStatus === 'none');
  useEffect(() => {
    if (!polls) return;
    const timer = setInterval(() => askAgain(), pollMs);
    return () => clearInterval(timer);
  }, [polls]);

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
    /** People can watch the stream now. */
    isOnAir,
    hasAudio: has('audio'),
    hasVideo: has('video'),
    isPolling,
    error: isStatusUnknown || isMediaUnknown ? problem : '',
  };
}

function useBroadcastStatus(url?: string) {
  const { appKey } = useShellContext().app;
  const getUserToken = useUserToken();
  return useLoad(
    url,
    async ({ signal }): Promise<ServiceResponse<{ status: BroadcastStatus }>> => {
      const { body } = await readAsGuest({ url: url!, appKey, token: getUserToken(), signal });
      return { ok: Boolean(body?.status), body };
    },
    { keepsLast: false },
  );
}

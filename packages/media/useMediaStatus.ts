import debug from 'debug';
import { useEffect, useEffectEvent } from 'react';

import { useAuthProvidersFromContext } from '~/auth/AuthContext';
import { validateToken } from '~/auth/tokenValidation';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getMsecUTC } from '~/kit/dates';
import { useLoad } from '~/kit/hooks/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { handleError, type ServiceResponse } from '~/service/BaseService';
import { getCachedResponse } from '~/service/CacheService';
import { type DownloadOptions, downloadUrl, NOT_MODIFIED } from '~/service/Downloader';
import { getGuestToken } from '~/service/guestToken';
import { readAsGuest } from '~/service/readAsGuest';

import { useClock } from './useClock';
import { useOnReturn } from './useOnReturn';

const log = debug('keld:kit:hooks:useMediaStatus');

export type BroadcastStatus = 'scheduled' | 'live' | 'ended' | 'on-demand' | 'never-happened';

/** What can be played of a media item. Feeds are never changed in place. */
export interface MediaPlaylistFeed {
  playlist: {
    /** The item's live stream, if it has one. */
    broadcast?: {
      start_at: string;
      chat?: { enabled?: boolean };
      _links?: { self?: { href?: string } };
    } | null;
    media?: { format?: string }[];
  }[];
}

const formats = { audio: ['audio', 'mp3', 'm4a'], video: ['video', 'mp4', 'm3u8'] };

const pollMs = 10_000;

/** Reads the playlist at an address, or what was stored of it. */
async function readPlaylist(
  url: string,
  options: DownloadOptions,
  { getFromCache, signal }: { getFromCache: boolean; signal: AbortSignal },
): Promise<ServiceResponse<MediaPlaylistFeed>> {
  const stored = await getCachedResponse<MediaPlaylistFeed>({ url });
  if (getFromCache) return { body: stored?.body };
  try {
    const answer = await downloadUrl({ url, options, cachedResponse: stored, signal });
    const body = answer.status === NOT_MODIFIED && stored ? stored.body : answer.body;
    return { ok: Array.isArray(body?.playlist), body };
  } catch (error) {
    log('Error downloading playlist data', error);
    return handleError(error as Error);
  }
}

interface Options {
  /** The item's playlist at the feeds service. */
  playlistUrl?: string;
  /** Follows a live stream until it is over. */
  enablePolling?: boolean;
  /** Whose token the playlist is read with. */
  authProviderId?: string;
}

/** Whether a media item can be heard or seen, and how its live stream stands, if it has one. */
export function useMediaStatus({ playlistUrl, enablePolling = false, authProviderId }: Options) {
  const { app, tokens } = useShellContext();
  const { targetProviders } = useAuthProvidersFromContext();

  // a page may stay open for longer than a token lives, and guests may know too
  const getUserToken = () =>
    validateToken(tokens.user, null, app.appKey, app.orgKey) ? tokens.user : undefined;

  async function getPlaylistToken() {
    if (authProviderId !== QUENTERRA_AUTH_PROVIDER_ID) return tokens.accessTokens[authProviderId!];
    return getUserToken() || getGuestToken();
  }

  const playlist = useLoad(
    playlistUrl,
    async read => {
      const token = await getPlaylistToken();
      const options = {
        appKey: app.appKey,
        authProviderId,
        // the token is for this provider's hosts and the platform's, and for no other's
        targetProviders: targetProviders.filter(one => one.authproviderid === authProviderId),
        extraHeaders: token
          ? { Authorization: `Bearer ${token.replace(/^Bearer /, '')}` }
          : undefined,
      };
      return readPlaylist(playlistUrl!, options, read);
    },
    { storedFirst: true, keepsLast: false },
  );
  const playlistData = playlist.data;
  const [entry] = playlistData?.playlist ?? [];
  const broadcastData = entry?.broadcast ?? undefined;
  const has = (medium: keyof typeof formats) =>
    Boolean(entry?.media?.some(({ format = '' }) => formats[medium].includes(format)));

  const statusUrl = broadcastData?._links?.self?.href;
  const status = useLoad(
    statusUrl,
    ({ signal }): Promise<ServiceResponse<{ status?: BroadcastStatus }>> =>
      readAsGuest({ url: statusUrl!, appKey: app.appKey, token: getUserToken(), signal }),
    { keepsLast: false },
  );
  const broadcastStatus = status.data?.status ?? 'none';
  const isPolling = broadcastStatus === 'scheduled' || broadcastStatus === 'live';

  const startMs = broadcastData && getMsecUTC(broadcastData.start_at);
  // whole seconds count, so the last part of one doesn't
  const hasBroadcastStarted = () => startMs !== undefined && startMs - Date.now() < 1000;
  const broadcastStarted = useClock(hasBroadcastStarted, startMs !== undefined);

  const askAgain = useEffectEvent(() => {
    if (!status.isLoading) status.reload();
  });
  const follows = enablePolling && (isPolling || Boolean(statusUrl && broadcastStatus === 'none'));
  useEffect(() => {
    if (!follows) return;
    const timer = setInterval(() => askAgain(), pollMs);
    return () => clearInterval(timer);
  }, [follows]);

  useOnReturn(() => {
    playlist.reload();
    status.reload();
  });

  const isStatusUnknown = broadcastData && (!statusUrl || status.failure);
  const isMediaUnknown = playlist.failure && !status.data;
  return {
    playlistData,
    broadcastData,
    broadcastStatus,
    broadcastStarted,
    isOnAir: broadcastStatus === 'live' && broadcastStarted,
    hasAudio: has('audio'),
    hasVideo: has('video'),
    isPolling,
    error: isStatusUnknown
      ? 'Could not get event status'
      : isMediaUnknown
        ? 'Could not get media'
        : '',
  };
}

export type MediaStatus = ReturnType<typeof useMediaStatus>;

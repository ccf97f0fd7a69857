import debug from 'debug';

import { AuthService } from '~/auth/AuthService';
import { fetchTargetAuthProviders } from '~/auth/fetchAuthProviders';
import type { UserInfo } from '~/auth/fetchUserInfo';
import { UserInfoService } from '~/auth/UserInfoService';
import { FeatureFlag, setupUnleash } from '~/kit/featureFlags/FeatureFlag';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';

import { type MediaPlay, MediaPlayService } from './MediaPlayService';

/** Reads and saves playback progress, for the tracker in the background and for screens. */

const FALLBACK_APPKEY = 'CHURCH';

const logOf = (name: string) => debug(`umo:packages:TrackMediaProgress:${name}`);

interface MediaPlayQuery {
  appKey?: string;
  userId?: string;
  mediaItemId?: string;
  signal?: AbortSignal;
}

/**
 * Loads the user's play of a media item, or null if there is none. Rejects if the request fails: a
 * caller that took a failure for "none" would create a second play, and lose the old progress.
 */
export async function FetchMediaPlayByUserAndMediaItem({
  appKey = '',
  userId = '',
  mediaItemId = '',
  signal,
}: MediaPlayQuery): Promise<MediaPlay | null> {
  const log = logOf('FetchMediaPlayByUserAndMediaItem');
  log('Fetching data', appKey, mediaItemId);
  const filters = [
    ['app_key', appKey],
    ['end-user.id', userId],
    ['media-item.id', mediaItemId],
  ] as const;
  const { ok, body, message } = await MediaPlayService.getAll({ appKey, filters, signal });
  // a public network may answer with its own sign-in page
  if (!ok || typeof body !== 'object') {
    log('failed to get media play', message);
    throw new Error('failed to get media play');
  }
  const play = body?._embedded?.['media-plays']?.[0] ?? null;
  log('fetched media play', play?.id);
  return play;
}

/**
 * Returns the signed-in user. Sends a request only if the profile isn't stored on this device.
 * Returns undefined if the request fails.
 */
export async function FetchUserProfile(appKey = FALLBACK_APPKEY): Promise<UserInfo | undefined> {
  if (!AuthService.quenterraAccessToken) return undefined;
  const targetProviders = (await fetchTargetAuthProviders(appKey)) ?? [];
  const accessTokens = AuthService.getAccessTokens();
  const user = await UserInfoService.loadUserInfo({ appKey, targetProviders, accessTokens });
  logOf('FetchUserProfile')(user ? 'fetched user profile' : 'no user profile');
  return user;
}

interface Progress {
  appKey: string;
  /** In milliseconds, like `position`. */
  duration?: number;
  position?: number;
  mediaItemId?: string;
  mediaPlayId?: string;
  playCount?: number;
  /** The user's `userID`. */
  userProfileId?: string;
}

/** Saves a user's playback progress. Returns the updated play, or null if it wasn't saved. */
export async function PatchMediaPlayResource({
  appKey,
  duration = 0,
  position = 0,
  mediaItemId = '',
  mediaPlayId = '',
  playCount,
  userProfileId = '',
}: Progress): Promise<MediaPlay | null> {
  const log = logOf('PatchMediaPlayResource');
  await setupUnleash(appKey);
  if (FeatureFlag.isMediaSuppressProgressTrackingActive) {
    const toggle = UNLEASH_TOGGLES.MEDIA_SUPPRESS_PROGRESS_TRACKING;
    log(`Unleash kill switch - ${toggle} - enabled. Disable patching.`);
    return null;
  }

  const data = {
    progress_ms: Math.floor(duration > 0 ? Math.min(position, duration) : position),
    _embedded: { 'end-user': { id: userProfileId }, 'media-item': { id: mediaItemId } },
    app_key: appKey,
    ...(duration > 0 && { duration_ms: duration }),
    ...(typeof playCount === 'number' && { play_count: playCount }),
  };
  log('Patching with data', data.progress_ms, mediaPlayId);
  const answer = await MediaPlayService.update({ appKey, id: mediaPlayId, data });
  if (answer.ok === false) {
    log('Failed to update media play', answer.status, answer.message);
    return null;
  }
  log('updated media play resource', mediaPlayId);
  return answer.body || null;
}

import debug from 'debug';

import { loadUserToken } from '~/auth/loadUserToken';
import { hostPlatform } from '~/kit/host';
import { getMediaPlayPositionForKey } from '~/kit/NativeHelpers';
import { FetchUserProfile } from '~/media/mediaPlays';
import { AccountsService } from '~/service/AccountsService';

import { followPlayer } from './followPlayer';
import { saveProgress } from './saveProgress';
import {
  isBriefStart,
  type SavedProgressEntry,
  TrackMediaProgressCache,
} from './TrackMediaProgressCache';

const log = debug('umo:packages:TrackMediaProgress:LaunchTrackMediaProgress');

/** The player may store a position shortly before or after the one that was sent. */
const toleranceMs = 1000;

/**
 * Sends the position that the shell's player has stored, if it has moved since this device last sent
 * one. Otherwise it would replace a newer position from another device.
 */
async function uploadPosition(savedStateKey: string, entry: SavedProgressEntry) {
  const position = await getMediaPlayPositionForKey(savedStateKey);
  const { savedPosition = -Infinity, ...progress } = entry;
  const hasMoved = position > 0 && Math.abs(position - savedPosition) > toleranceMs;
  if (hasMoved && !isBriefStart(position, entry)) {
    void saveProgress({ ...progress, position, savedStateKey, isLate: true });
  }
}

/** Sends what the signed-in user has played while the service could not be reached. */
async function UploadAllLocalProgress(appKey: string) {
  const app = await AccountsService.getWholeApp(appKey);
  if (app.is_container) return log('App key is a container app. Skip uploading local progress');
  await loadUserToken(appKey);
  const user = await FetchUserProfile(appKey);
  if (!user) return;
  for (const [key, entry] of await TrackMediaProgressCache.getAll()) {
    if (!entry.mediaPlayId || entry.userId !== user.userID) continue;
    uploadPosition(key, entry).catch(error => log('No position for', key, error));
  }
}

/** Starts the tracking of playback progress at the launch of an app. Never rejects. */
export async function LaunchTrackMediaProgress(appKey?: string) {
  if (!appKey) return;
  if (hostPlatform === 'ios') followPlayer();
  await UploadAllLocalProgress(appKey).catch(error =>
    log('Failed to update all progress upon app launch', error),
  );
}

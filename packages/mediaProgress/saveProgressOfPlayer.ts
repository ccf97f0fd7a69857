import debug from 'debug';

import { EVENT_SERVICE_SOURCE } from '~/kit/EventService';
import { getMediaPlaybackStateInfo } from '~/kit/NativeHelpers';
import { FetchUserProfile } from '~/media/mediaPlays';

import { saveProgress } from './saveProgress';
import { isTracked } from './TrackMediaProgress';
import { isBriefStart, TrackMediaProgressCache } from './TrackMediaProgressCache';

const log = debug('umo:Playoverlay:hooks:useTrackMediaProgress');

/** Saves the position of the shell's player if it is playing, for the moment when it closes. */
export async function saveProgressOfPlayer() {
  try {
    const { isPlaying, isLiveStream, positionMsec, savedStateKey } =
      await getMediaPlaybackStateInfo();
    if (!isPlaying || isLiveStream || !savedStateKey || !Number.isFinite(positionMsec)) return;
    const entry = await TrackMediaProgressCache.get(savedStateKey);
    const user = entry?.mediaPlayId ? await FetchUserProfile(entry.appKey) : undefined;
    if (!entry || user?.userID !== entry.userId) return;
    // until it is tracked, the player may not have the user's latest position
    const isLate = !isTracked(savedStateKey);
    if (isLate && isBriefStart(positionMsec!, entry)) return;
    const source = EVENT_SERVICE_SOURCE.PLAYER_OVERLAY;
    await saveProgress({ ...entry, position: positionMsec!, savedStateKey, source, isLate });
  } catch (error) {
    log('No valid progress available', error);
  }
}

import debug from 'debug';

import { AuthService } from '~/auth/AuthService';
import { EVENT_SERVICE_EVENTS, EVENT_SERVICE_SOURCE, EventService } from '~/kit/EventService';
import { FeatureFlag } from '~/kit/featureFlags/FeatureFlag';
import { invalidate } from '~/kit/loading/invalidate';
import { FetchMediaPlayByUserAndMediaItem, PatchMediaPlayResource } from '~/media/mediaPlays';

import { TrackMediaProgressCache } from './TrackMediaProgressCache';

const log = debug('umo:packages:TrackMediaProgress:saveProgress');

interface Progress {
  appKey: string;
  userId: string;
  mediaItemId: string;
  mediaPlayId: string;
  /** In milliseconds. */
  position: number;
  /** In milliseconds, or 0 while it is unknown. */
  duration: number;
  /** Only when a new playback has started. */
  playCount?: number;
  /** The key under which the shell's player stores the position. */
  savedStateKey?: string;
  source?: (typeof EVENT_SERVICE_SOURCE)[keyof typeof EVENT_SERVICE_SOURCE];
  /** The user was there some time ago, and may have gone on with another device. */
  isLate?: boolean;
}

const firstRetryMs = 10_000;
const longestRetryMs = 300_000;

/** The latest progress that the service doesn't have yet, by the id of the play. */
const unsaved = new Map<string, Progress>();
let isSending = false;
let retryMs = firstRetryMs;
let retryTimer: ReturnType<typeof setTimeout> | undefined;

/** Whether the user has gone further with another device. Rejects if the request fails. */
async function isOvertaken({ savedStateKey, position, ...ids }: Progress) {
  const { progress_ms: latest = 0 } = (await FetchMediaPlayByUserAndMediaItem(ids)) ?? {};
  const entry = savedStateKey ? await TrackMediaProgressCache.get(savedStateKey) : undefined;
  return latest > position && latest !== entry?.savedPosition;
}

/** Resolves to false if it should be tried again. */
async function send(progress: Progress) {
  const { isLate, mediaPlayId, position, savedStateKey, source, userId, ...data } = progress;
  const person = AuthService.getPersonNumber();
  if (isLate) {
    const isOld = await isOvertaken(progress).catch(() => undefined);
    if (isOld === undefined) return false;
    // meanwhile the user may have signed out, or played on
    const isWaiting = unsaved.get(mediaPlayId) === progress;
    if (isOld && isWaiting) unsaved.delete(mediaPlayId);
    if (isOld || !isWaiting) return true;
  }
  const play = await PatchMediaPlayResource({
    ...data,
    mediaPlayId,
    position,
    userProfileId: userId,
  });
  // true if a feature flag has turned the tracking off, or if the user has signed out meanwhile
  const isObsolete =
    FeatureFlag.isMediaSuppressProgressTrackingActive || AuthService.getPersonNumber() !== person;
  if (!play && !isObsolete) return false;

  if (unsaved.get(mediaPlayId) === progress) unsaved.delete(mediaPlayId);
  if (!play || isObsolete) return true;
  if (savedStateKey) {
    // not the position that was sent: at the end, the player's may be higher than the duration
    void TrackMediaProgressCache.notePosition(savedStateKey, mediaPlayId, play.progress_ms);
  }
  EventService.dispatch(EVENT_SERVICE_EVENTS.UPDATED_MEDIA_PLAY_RESOURCE, {
    data: play,
    source: source ?? EVENT_SERVICE_SOURCE.TRACK_MEDIA_PROGRESS,
  });
  invalidate('media-plays', userId, data.appKey); // the rows "Continue playing"
  return true;
}

/** Sends one request at a time, so that an older position can't overwrite a newer one. */
async function sendAll() {
  if (isSending) return;
  isSending = true;
  clearTimeout(retryTimer);
  const failed = new Set<Progress>();
  const findNext = () => [...unsaved.values()].find(progress => !failed.has(progress));
  for (let next = findNext(); next; next = findNext()) {
    if (await send(next)) continue;
    next.isLate = true;
    failed.add(next);
  }
  isSending = false;
  if (!failed.size) {
    retryMs = firstRetryMs;
    return;
  }
  log(`The progress was not saved. Next attempt in ${retryMs} ms`);
  retryTimer = setTimeout(sendAll, retryMs);
  retryMs = Math.min(2 * retryMs, longestRetryMs);
}

/**
 * Saves the progress in a play. After a failure it tries again later, unless the user has signed out.
 * Never rejects.
 */
export function saveProgress(progress: Progress) {
  const playCount = progress.playCount ?? unsaved.get(progress.mediaPlayId)?.playCount;
  unsaved.set(progress.mediaPlayId, { ...progress, playCount });
  return sendAll();
}

AuthService.addListener('UserLeft', () => unsaved.clear(), 'saveProgress');

import debug from 'debug';

import { AuthService } from '~/auth/AuthService';
import { hasTokens } from '~/auth/hasTokens';
import { EVENT_SERVICE_EVENTS, EventService } from '~/kit/EventService';
import { getMediaPlaybackStateInfo, seekPlayerWithDelta } from '~/kit/NativeHelpers';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import { canResumeLate } from '~/media/canResume';
import { FetchMediaPlayByUserAndMediaItem, FetchUserProfile } from '~/media/mediaPlays';
import { MEDIA_FORMAT, type MediaPlay, MediaPlayService } from '~/media/MediaPlayService';
import type { MediaItem } from '~/media/mediaRecords';
import { endChoice, hasChosenBeginning, takeStart } from '~/media/playbackStart';
import { MediaItemService } from '~/service/MediaItemService';

import { saveProgress } from './saveProgress';
import { SaveProgressLocally, TrackMediaProgressCache } from './TrackMediaProgressCache';

const log = debug('umo:packages:TrackMediaProgress');

/** How often the progress is saved while media plays. */
const saveIntervalMs = 5 * 60_000;
/** How long to wait after a failed request. */
const noAnswerPauseMs = 10_000;
/** How long to wait after several unexpected errors. */
const errorPauseMs = 10 * 60_000;
const maxErrors = 4;
/** After such a pause, the user may have gone on with another device. */
const pauseMs = 5000;

/** The shell has one player, so one item is tracked at a time. */
const state = {
  item: undefined as MediaItem | undefined,
  userId: undefined as string | undefined,
  /** Null if the user has not played the item yet. Undefined while this is unknown. */
  play: undefined as MediaPlay | null | undefined,
  /** Whether this playback still has to be counted, with the next save. */
  isNew: false,
  /** The short code of the item that plays while nobody is signed in. */
  guestItem: undefined as string | undefined,
  /** Where the player has started, while it seeks to the user's latest position. Nothing is saved before. */
  resumesFrom: undefined as number | undefined,
  playedAt: 0,
  /** The latest one in which the player played or paused this item for this user. */
  report: undefined as MediaPlaybackState | undefined,
  /** The key of the stored entry. */
  savedStateKey: undefined as string | undefined,
  isSettingUp: false,
  errors: 0,
  /** No set-up before this time. */
  pausedUntil: 0,
  savedAt: 0,
  wasPaused: false,
  wasSeeking: false,
  wasComplete: false,
};

function forgetUser() {
  Object.assign(state, {
    userId: undefined,
    play: undefined,
    isNew: false,
    resumesFrom: undefined,
    report: undefined,
    savedStateKey: undefined,
    pausedUntil: 0,
    savedAt: 0,
  });
}

function forgetItem() {
  Object.assign(state, {
    item: undefined,
    play: undefined,
    isNew: false,
    resumesFrom: undefined,
    report: undefined,
    savedStateKey: undefined,
  });
}

AuthService.addListener(
  'UserLeft',
  () => {
    if (state.report?.isPlaying) save(state.report);
    forgetUser();
  },
  'TrackMediaProgress',
);

// the next save is due five minutes after the last one, also if another part of the app saved it
EventService.addListener(
  EVENT_SERVICE_EVENTS.UPDATED_MEDIA_PLAY_RESOURCE,
  (update: { data?: MediaPlay } = {}) => {
    state.savedAt = Date.now();
    if (!state.play || update.data?.id !== state.play.id) return;
    state.play = update.data;
    if (state.item) endChoice(state.item.id);
  },
  'TrackMediaProgress',
);

class NoAnswer extends Error {}

async function FetchMediaItemByShortCode(
  appKey: string,
  shortCode: string,
): Promise<MediaItem | undefined> {
  const filters = [['short_code', shortCode]] as const;
  const { ok, body } = await MediaItemService.getAll({ appKey, filters });
  // a public Wi-Fi may respond with its own sign-in page
  if (!ok || typeof body !== 'object') throw new NoAnswer('failed to get media item');
  return body._embedded['media-items'][0];
}

/** Returns null while the player doesn't know the duration. */
async function CreateMediaPlayResource(report: MediaPlaybackState, userId: string, itemId: string) {
  const { appKey, durationMsec: duration = 0, positionMsec: position = 0 } = report;
  if (!duration || position > duration) return null;
  const data = {
    app_key: appKey,
    duration_ms: duration,
    play_count: 1,
    progress_ms: position,
    last_media_format: MEDIA_FORMAT.VIDEO,
    _embedded: { 'end-user': { id: userId }, 'media-item': { id: itemId } },
  };
  const { body } = await MediaPlayService.create({ appKey, data });
  // the service may have created it although the response was lost: the next attempt looks for it
  if (!body?.id) throw new NoAnswer('failed to create media play');
  return body;
}

/** Loads the item, the user and the user's play, as far as they are unknown, and counts the play. */
async function Setup(report: MediaPlaybackState) {
  const { appKey, mediaItemShortCode: shortCode } = report;
  if (!appKey || !shortCode) return;
  if (state.item?.short_code !== shortCode) {
    forgetItem();
    state.item = await FetchMediaItemByShortCode(appKey, shortCode);
  }
  const person = AuthService.getPersonNumber();
  const hasUserChanged = () => AuthService.getPersonNumber() !== person;
  if (!state.userId) {
    const user = await FetchUserProfile(appKey);
    if (hasUserChanged()) return;
    state.userId = user?.userID;
  }
  const { item, userId } = state;
  if (!item || !userId) throw new NoAnswer('the item or the user is unknown');
  if (state.play) return;

  if (state.play === undefined) {
    const query = { appKey, userId, mediaItemId: item.id };
    const play = await FetchMediaPlayByUserAndMediaItem(query).catch(error => {
      throw new NoAnswer(error.message);
    });
    if (hasUserChanged()) return;
    state.play = play;
    if (play) {
      state.isNew = true;
      return;
    }
  }
  const created = await CreateMediaPlayResource(report, userId, item.id).catch(error => {
    state.play = undefined;
    throw error;
  });
  if (!hasUserChanged()) state.play = created;
}

/**
 * Seeks to where the user has stopped last, perhaps on another device, if the player has just started
 * at `from`. Otherwise the start would replace that position. Resolves to false if the player stays.
 */
async function resumeLate(report: MediaPlaybackState, play: MediaPlay, from: number) {
  const { mediaItemShortCode: shortCode, positionMsec = 0 } = report;
  if (!canResumeLate(positionMsec, play, from) || hasChosenBeginning(state.item!.id)) return false;
  state.resumesFrom = from;
  // the player has gone on while the play was loading
  const latest = await getMediaPlaybackStateInfo().catch(() => report);
  if (latest.mediaItemShortCode === shortCode)
    seekPlayerWithDelta(play.progress_ms - (latest.positionMsec ?? 0));
  return true;
}

/**
 * The player may have started without the user's latest position: they were a guest, the page or the car
 * didn't know it, or the player has resumed where this device had stopped long ago.
 */
async function resumeOldStart(report: MediaPlaybackState) {
  const { item, play, isNew, guestItem } = state;
  if (!item || !play) return;
  // the shell can also start an item by itself, as from its list of downloads
  const isUnknown = isNew || guestItem === item.short_code;
  const start = takeStart(item.id) ?? (isUnknown ? { play: undefined, position: 0 } : undefined);
  state.guestItem = undefined;
  if (state.resumesFrom !== undefined) return;

  if (start && start.play?.progress_ms !== play.progress_ms) {
    const from = start.play ? start.position : 0;
    if (await resumeLate(report, play, from)) return;
  }
  if (!isNew || !report.savedStateKey) return;
  const entry = await TrackMediaProgressCache.get(report.savedStateKey);
  // without an entry for this user, it was a guest or another person who had stopped there
  const stoppedAt = entry?.mediaPlayId === play.id ? entry.savedPosition : start?.position;
  if (stoppedAt !== undefined && stoppedAt !== play.progress_ms)
    await resumeLate(report, play, stoppedAt);
}

/** After a pause, looks whether the user has gone on with another device. */
async function catchUp(report: MediaPlaybackState) {
  const { item, play: last, userId } = state;
  if (!item || !last || !userId || item.short_code !== report.mediaItemShortCode) return;
  const query = { appKey: report.appKey, userId, mediaItemId: item.id };
  const play = await FetchMediaPlayByUserAndMediaItem(query).catch(() => null);
  if (!play || state.play !== last || play.progress_ms === last.progress_ms) return;
  state.play = play;
  state.savedStateKey = undefined; // the stored entry is old
  await resumeLate(report, play, last.progress_ms);
}

async function trySetup(report: MediaPlaybackState) {
  state.isSettingUp = true;
  try {
    const pausedMs = Date.now() - state.playedAt;
    if (report.isPlaying) state.playedAt = Date.now();
    if (report.isPlaying && pausedMs > pauseMs) await catchUp(report);
    await Setup(report);
    await resumeOldStart(report);
    state.errors = 0;
  } catch (error) {
    log('Retry initializing due to', error);
    const isError = !(error instanceof NoAnswer) && ++state.errors >= maxErrors;
    if (isError) state.errors = 0;
    state.pausedUntil = Date.now() + (isError ? errorPauseMs : noAnswerPauseMs);
  }
  state.isSettingUp = false;
}

/** Saves the position of the report, if it belongs to the tracked item. */
function save(report: MediaPlaybackState) {
  const { durationMsec: duration = 0, positionMsec: position, savedStateKey } = report;
  const { item, play, userId } = state;
  const isCurrent = item && item.short_code === report.mediaItemShortCode;
  if (!isCurrent || !play || !userId || !Number.isFinite(position)) {
    return log('Unable to update media progress due to missing resources');
  }
  const playCount = state.isNew ? (play.play_count ?? 0) + 1 : undefined;
  state.isNew = false;
  state.savedAt = Date.now(); // a failed save is repeated by `saveProgress`
  const ids = { appKey: report.appKey!, userId, mediaItemId: item.id, mediaPlayId: play.id };
  void saveProgress({ ...ids, position: position!, duration, playCount, savedStateKey });
}

/** Whether the user has just paused or finished seeking, or the last save is too long ago. */
function isSaveDue({ isPlaying, isSeeking }: MediaPlaybackState) {
  const hasPaused = !isPlaying && !isSeeking && !state.wasPaused;
  const hasSought = !isSeeking && state.wasSeeking;
  const isLate = Date.now() - state.savedAt >= saveIntervalMs;
  if (!isSeeking) state.wasPaused = !isPlaying;
  state.wasSeeking = Boolean(isSeeking);
  return hasPaused || hasSought || isLate;
}

let readingTokens: Promise<unknown> | undefined;

/** After the app was closed, only the player runs, and no screen has read the stored tokens. */
const readTokensOnce = () => (readingTokens ??= hasTokens());

/** Whether the tracking knows the item that the player stores under this key, and the user's progress in it. */
export const isTracked = (savedStateKey: string) => state.savedStateKey === savedStateKey;

/**
 * Saves the signed-in user's progress while the shell's player plays. Call it with each state of the
 * player, if possible every second. On Android this is the background task "TrackMediaProgress".
 * Never rejects.
 */
export async function TrackMediaProgress(report: MediaPlaybackState) {
  if (report.isLiveStream) return log('Media is live, stop tracking.');
  if (report.isComplete) {
    if (!state.wasComplete) save(report);
    state.wasComplete = true;
    return;
  }
  state.wasComplete = false;
  await readTokensOnce();
  if (!AuthService.quenterraAccessToken) {
    state.guestItem = report.mediaItemShortCode;
    return forgetUser();
  }
  if (!report.mediaItemShortCode) return forgetItem();
  if (state.isSettingUp || Date.now() < state.pausedUntil) return;

  await trySetup(report);
  const { item, play, userId } = state;
  if (!item || !play || !userId) return;
  const { appKey = '', durationMsec: duration = 0, positionMsec = 0, savedStateKey } = report;
  const { resumesFrom } = state;
  const isResuming = resumesFrom !== undefined && canResumeLate(positionMsec, play, resumesFrom);
  if (isResuming && !hasChosenBeginning(item.id)) return;
  state.resumesFrom = undefined;
  state.report = report;
  if (savedStateKey && savedStateKey !== state.savedStateKey) {
    state.savedStateKey = savedStateKey;
    const ids = { mediaPlayId: play.id, mediaItemId: item.id, userId };
    const savedPosition = play.progress_ms;
    void SaveProgressLocally(savedStateKey, { appKey, ...ids, duration, savedPosition });
  }
  if (isSaveDue(report) || state.isNew) save(report);
}

import debug from 'debug';

import { AuthService } from '~/auth/AuthService';
import { hasTokens } from '~/auth/hasTokens';
import { EVENT_SERVICE_EVENTS, EventService } from '~/kit/EventService';
import { getMediaPlaybackStateInfo, seekPlayerWithDelta } from '~/kit/NativeHelpers';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import { canResumeLate } from '~/media/canResume';
import { FetchMediaPlayByUserAndMediaItem } from '~/media/mediaPlays';
import type { MediaPlay } from '~/media/MediaPlayService';
import type { MediaItem } from '~/media/mediaRecords';
import { endChoice, hasChosenBeginning, takeStart } from '~/media/playbackStart';

import { CreateMediaPlayResource, loadPlayback, NoAnswer } from './loadPlayback';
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

/**
 * One item that plays for one user. Their place in it is kept twice:
 * - by the service, in `play.progress_ms`. All of their devices go on there.
 * - by the player, on this device, under `savedStateKey`. If the service could not be reached, the next
 *   launch of the app sends it that position.
 */
interface Playback {
  item: MediaItem;
  userId: string;
  /** Null if the user has not played the item yet. */
  play: MediaPlay | null;
  /** Whether this playback still has to be counted, with the next save. */
  isNew: boolean;
  /** Where the player has started, while it seeks to the user's latest position. Nothing is saved before. */
  resumesFrom?: number;
  /** The latest report of the player. Its position may not be saved yet. */
  report?: MediaPlaybackState;
  savedStateKey?: string;
}

/**
 * The shell has one player, so there is one at a time. Another item or user gets a new object. Undefined
 * until the item, the user and the play are loaded.
 */
let playback: Playback | undefined;

const state = {
  /** The item in the player. */
  shortCode: undefined as string | undefined,
  /** Counts the changes of the item and of the user. What was loading before a change is dropped. */
  changes: 0,
  isSettingUp: false,
  errors: 0,
  /** No set-up before this time. */
  pausedUntil: 0,
  playedAt: 0,
  savedAt: 0,
  wasPaused: false,
  wasSeeking: false,
  wasComplete: false,
};

function endPlayback() {
  playback = undefined;
  state.changes++;
}

function changeItem(shortCode?: string) {
  // without a pause before, the last save may be minutes ago
  if (playback?.report?.isPlaying) save(playback.report, { isLate: true });
  endPlayback();
  state.shortCode = shortCode;
}

function forgetUser() {
  endPlayback();
  state.pausedUntil = 0;
  state.savedAt = 0;
}

AuthService.addListener(
  'UserLeft',
  () => {
    if (playback?.report?.isPlaying) save(playback.report);
    forgetUser();
  },
  'TrackMediaProgress',
);

// the next save is due five minutes after the last one, also if another part of the app saved it
EventService.addListener(
  EVENT_SERVICE_EVENTS.UPDATED_MEDIA_PLAY_RESOURCE,
  (update: { data?: MediaPlay } = {}) => {
    state.savedAt = Date.now();
    if (!playback?.play || update.data?.id !== playback.play.id) return;
    playback.play = update.data;
    endChoice(playback.item.id);
  },
  'TrackMediaProgress',
);

/** Loads what plays, unless the item or the user changes meanwhile. */
async function load({ appKey, mediaItemShortCode: shortCode }: MediaPlaybackState) {
  if (!appKey || !shortCode) return;
  const { changes } = state;
  const loaded = await loadPlayback(appKey, shortCode);
  if (state.changes === changes) playback = { ...loaded, isNew: Boolean(loaded.play) };
}

async function createPlay(report: MediaPlaybackState, current: Playback) {
  try {
    current.play = await CreateMediaPlayResource(report, current.userId, current.item.id);
  } catch (error) {
    playback = undefined; // the next attempt looks for the play first
    throw error;
  }
}

/**
 * Seeks to where the user has stopped last, perhaps on another device, if the player has just started
 * at `from`. Otherwise the start would replace that position. Resolves to false if the player stays.
 */
async function resumeLate(report: MediaPlaybackState, current: Playback, from: number) {
  const { mediaItemShortCode: shortCode, positionMsec = 0 } = report;
  const { item, play } = current;
  if (!play || !canResumeLate(positionMsec, play, from) || hasChosenBeginning(item.id))
    return false;
  current.resumesFrom = from;
  // the player has gone on while the play was loading
  const latest = await getMediaPlaybackStateInfo().catch(() => report);
  // the place of one user must not move the player of the next
  if (playback === current && latest.mediaItemShortCode === shortCode)
    seekPlayerWithDelta(play.progress_ms - (latest.positionMsec ?? 0));
  return true;
}

/**
 * The player may have started without the user's latest position: they were a guest, the page or the car
 * didn't know it, or the player has resumed where this device had stopped long ago.
 */
async function resumeOldStart(report: MediaPlaybackState, current: Playback) {
  const { item, play, isNew, resumesFrom } = current;
  if (!play) return;
  // the shell can also start an item by itself, as from its list of downloads
  const start = takeStart(item.id) ?? (isNew ? { play: undefined, position: 0 } : undefined);
  if (resumesFrom !== undefined) return;

  if (start && start.play?.progress_ms !== play.progress_ms) {
    const from = start.play ? start.position : 0;
    if (await resumeLate(report, current, from)) return;
  }
  if (!isNew || !report.savedStateKey) return;
  const entry = await TrackMediaProgressCache.get(report.savedStateKey);
  // without an entry for this user, it was a guest or another person who had stopped there
  const stoppedAt = entry?.mediaPlayId === play.id ? entry.savedPosition : start?.position;
  if (stoppedAt !== undefined && stoppedAt !== play.progress_ms)
    await resumeLate(report, current, stoppedAt);
}

/** After a pause, looks whether the user has gone on with another device. */
async function catchUp(report: MediaPlaybackState, current: Playback) {
  const { item, play: last, userId } = current;
  if (!last) return;
  const query = { appKey: report.appKey, userId, mediaItemId: item.id };
  const play = await FetchMediaPlayByUserAndMediaItem(query).catch(() => null);
  if (!play || current.play !== last || play.progress_ms === last.progress_ms) return;
  current.play = play;
  current.savedStateKey = undefined; // the stored entry is old
  await resumeLate(report, current, last.progress_ms);
}

async function trySetup(report: MediaPlaybackState) {
  state.isSettingUp = true;
  try {
    const pausedMs = Date.now() - state.playedAt;
    if (report.isPlaying) state.playedAt = Date.now();
    if (!playback) await load(report);
    else if (report.isPlaying && pausedMs > pauseMs) await catchUp(report, playback);
    if (playback && !playback.play) await createPlay(report, playback);
    if (playback) await resumeOldStart(report, playback);
    state.errors = 0;
  } catch (error) {
    log('Retry initializing due to', error);
    const isError = !(error instanceof NoAnswer) && ++state.errors >= maxErrors;
    if (isError) state.errors = 0;
    state.pausedUntil = Date.now() + (isError ? errorPauseMs : noAnswerPauseMs);
  }
  state.isSettingUp = false;
}

/** Saves the position of the report in the user's play. */
function save(report: MediaPlaybackState, { isLate = false } = {}) {
  const { durationMsec: duration = 0, positionMsec: position, savedStateKey } = report;
  if (!playback?.play || !Number.isFinite(position)) {
    return log('Unable to update media progress due to missing resources');
  }
  const { isNew, item, play, userId } = playback;
  const playCount = isNew ? (play.play_count ?? 0) + 1 : undefined;
  playback.isNew = false;
  state.savedAt = Date.now(); // a failed save is repeated by `saveProgress`
  const ids = { appKey: report.appKey!, userId, mediaItemId: item.id, mediaPlayId: play.id };
  void saveProgress({ ...ids, position: position!, duration, playCount, savedStateKey, isLate });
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
export const isTracked = (savedStateKey: string) => playback?.savedStateKey === savedStateKey;

/**
 * Saves the signed-in user's progress while the shell's player plays. Call it with each state of the
 * player, if possible every second. On Android this is the background task "TrackMediaProgress".
 * Never rejects.
 */
export async function TrackMediaProgress(report: MediaPlaybackState) {
  if (report.isLiveStream) return log('Media is live, stop tracking.');
  await readTokensOnce();
  const { mediaItemShortCode: shortCode, positionMsec = 0, savedStateKey } = report;
  if (shortCode !== state.shortCode) changeItem(shortCode);
  if (report.isComplete) {
    if (!state.wasComplete) save(report);
    state.wasComplete = true;
    // the second before the end must not replace the end
    if (playback) playback.report = undefined;
    return;
  }
  state.wasComplete = false;
  if (!AuthService.quenterraAccessToken) return forgetUser();
  if (!shortCode || state.isSettingUp || Date.now() < state.pausedUntil) return;

  await trySetup(report);
  if (!playback?.play) return;
  const { item, play, resumesFrom, userId } = playback;
  const isResuming = resumesFrom !== undefined && canResumeLate(positionMsec, play, resumesFrom);
  if (isResuming && !hasChosenBeginning(item.id)) return;
  playback.resumesFrom = undefined;
  playback.report = report;
  if (savedStateKey && savedStateKey !== playback.savedStateKey) {
    playback.savedStateKey = savedStateKey;
    const { appKey = '', durationMsec: duration = 0 } = report;
    const ids = { mediaPlayId: play.id, mediaItemId: item.id, userId };
    const savedPosition = play.progress_ms;
    void SaveProgressLocally(savedStateKey, { appKey, ...ids, duration, savedPosition });
  }
  if (isSaveDue(report) || playback.isNew) save(report);
}

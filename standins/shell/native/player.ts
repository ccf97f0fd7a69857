import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import type { ShellAction } from '~/kit/ShellAction';

import { createStore } from '../store';
import { app } from './app';
import { isIos } from './device';
import { emit } from './events';
import { isAudio, loadPlaylist, pictureOf, type PlaylistEntry } from './playlist';
import { storedDuration, storedPosition, storePlayState } from './playStates';
import { runTask } from './roots';
import { notifyWorkbench } from './workbench';

/** The shell's own player: one media element, which fills the screen or is part of a small bar. */

export const element = document.createElement('video');
element.controls = true;

interface Player {
  entries: PlaylistEntry[];
  index: number;
  isVideo: boolean;
  isLarge: boolean;
  isPlaying: boolean;
  hasFailed: boolean;
  /** The controls of the large player. They hide while a video plays. */
  hasControls: boolean;
  /** False while Keld asks the user something over the large player. */
  canShrink: boolean;
}

const store = createStore<Player>({
  entries: [],
  index: 0,
  isVideo: false,
  isLarge: false,
  isPlaying: false,
  hasFailed: false,
  hasControls: true,
  canShrink: true,
});

export const usePlayer = store.useState;

export const nowPlaying = () => store.get().entries;

/** Whether the player is the small bar above the tabs. */
export const isPlayerSmall = ({ entries, isLarge } = store.get()) => entries.length > 0 && !isLarge;

export const setLarge = (isLarge: boolean) => store.set({ isLarge });

export const allowShrinking = (canShrink: boolean) => store.set({ canShrink });

const controlsStayMs = 4000;
let hidingControls: ReturnType<typeof setTimeout>;

function setControls(hasControls: boolean) {
  if (store.get().hasControls === hasControls) return;
  store.set({ hasControls });
  emit('playControlsWillAppear', { show: hasControls });
}

/** Shows the controls of the large player for a while, after each touch. */
export function showControls() {
  setControls(true);
  clearTimeout(hidingControls);
  hidingControls = setTimeout(() => {
    const { isPlaying, isVideo } = store.get();
    if (isPlaying && isVideo) setControls(false);
  }, controlsStayMs);
}

let playId = '';

const current = () => {
  const { entries, index, isVideo } = store.get();
  const entry = entries[index];
  if (!entry) return undefined;
  const { media, short_code: shortCode } = entry;
  const audio = media.find(isAudio);
  const medium = (isVideo ? media.find(medium => !isAudio(medium)) : audio) ?? media[0];
  return { medium, shortCode, savedStateKey: audio?.url ?? shortCode ?? medium.url };
};

const canSwitch = () => {
  const media = store.get().entries[store.get().index]?.media ?? [];
  return media.some(isAudio) && !media.every(isAudio);
};

/** Switches from the video to its audio alone, or back. */
export function switchAudioAndVideo() {
  if (!canSwitch()) return;
  const positionMsec = toMsec(element.currentTime);
  store.set({ isVideo: !store.get().isVideo });
  start(store.get().index, positionMsec);
  emit('toggleAudioVideoSwitch');
}

const toMsec = (seconds: number) => (Number.isFinite(seconds) ? Math.round(seconds * 1000) : 0);

export function playbackState(): MediaPlaybackState {
  const playing = current();
  if (!playing) return { isPlaying: false };
  const isLiveStream = element.duration === Infinity;
  return {
    appKey: app.activeKey,
    customid: playing.medium.customid,
    mediaItemShortCode: playing.shortCode,
    savedStateKey: playing.savedStateKey,
    playId,
    positionMsec: toMsec(element.currentTime),
    durationMsec: toMsec(element.duration),
    isPlaying: !element.paused && !element.ended,
    isBuffering: !element.paused && element.readyState < HTMLMediaElement.HAVE_FUTURE_DATA,
    isLoading: element.readyState === HTMLMediaElement.HAVE_NOTHING && !element.error,
    isSeeking: element.seeking,
    isSeekable: !isLiveStream,
    isLiveStream,
    isComplete: element.ended,
    isInterrupted: Boolean(element.error),
    isVideo: store.get().isVideo,
    isAudioVideoSwitchEnabled: canSwitch(),
  };
}

function report() {
  const state = playbackState();
  const { durationMsec: duration, positionMsec: position, savedStateKey } = state;
  if (savedStateKey && duration) {
    storePlayState([savedStateKey, state.mediaItemShortCode], {
      position: position ?? 0,
      duration,
    });
  }
  store.set({ isPlaying: state.isPlaying, hasFailed: state.isInterrupted });
  if (!state.isPlaying) setControls(true);
  emit('MediaPlaybackStateChanged', state);
  notifyWorkbench(); // the car shows the player, too
  if (!isIos) void runTask('TrackMediaProgress', state);
}

const changes = [
  'loadedmetadata',
  'play',
  'playing',
  'pause',
  'waiting',
  'seeking',
  'seeked',
  'error',
];
for (const change of changes) element.addEventListener(change, report);
element.addEventListener('ended', () => {
  report();
  skip(1);
});
setInterval(() => {
  if (!element.paused) report();
}, 1000);

function start(index: number, positionMsec?: number) {
  store.set({ index });
  element.poster = pictureOf(store.get().entries[index]);
  const { medium, savedStateKey } = current()!;
  playId = crypto.randomUUID();
  element.src = medium.url;
  const [position, duration] = [storedPosition(savedStateKey), storedDuration(savedStateKey)];
  element.currentTime = (positionMsec ?? (position < duration ? position : 0)) / 1000;
  // fails if the browser allows playback only after a press; the user can press "Play"
  element.play().catch(() => {});
}

/** Handles a "video" or "audio" action. Without a playlist or URL, it only enlarges the player. */
export async function play({ handler, playlist, positionMsec, selectedIndex, url }: ShellAction) {
  const entries = (playlist as PlaylistEntry[]) ?? (url && (await loadPlaylist(url)));
  if (!entries) return setLarge(true);
  const isVideo = handler === 'video';
  store.set({ entries, isVideo, isLarge: isVideo });
  showControls();
  start(Number(selectedIndex ?? 0), positionMsec);
}

/** What a car's screen shows about the player. */
export function nowPlayingDetails() {
  const { entries, index, isPlaying, hasFailed } = store.get();
  const entry = entries[index];
  const picture = entry && pictureOf(entry);
  return { title: entry?.title, subtitle: entry?.subtitle, picture, isPlaying, hasFailed };
}

export function skip(entries: 1 | -1) {
  const index = store.get().index + entries;
  if (store.get().entries[index]) start(index);
}

export function togglePlayPause() {
  // fails if a pause follows at once
  if (element.paused) element.play().catch(() => {});
  else element.pause();
}

export function seekBy(msec: number) {
  element.currentTime += msec / 1000;
}

export function stop() {
  element.pause();
  store.set({ entries: [], isLarge: false });
  element.removeAttribute('src');
  element.load();
  report();
}

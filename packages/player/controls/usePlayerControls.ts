/*
 * Holds the state behind the player's controls and turns presses into calls on the player's
 * callbacks and its video handle, reporting many of them with sendEvent. The live and fast seek
 * hooks share the same player props, and a skip asks both before it moves the video. Visibility is
 * kept in two flags, one for the full controls and one for the timeline alone, and an interval
 * clears both after a quiet time. The parent reaches the operations through player.ref, the
 * rendering code through the returned object.
 */
import { useEffect, useImperativeHandle, useRef, useState } from 'react';

import { useOnChange } from '~/kit/hooks/useOnChange';
import { hostPlatform } from '~/kit/host';
import { openAddress } from '~/kit/openAddress';
import { isHoverEnabled } from '~/kit/touch/hover';
import { getGivingPage } from '~/kit/utilities/apps';

import { PlayerEvents } from '../analytics/playerAnalytics';
import {
  setCachedMute,
  setCachedVolume,
  setSubtitleLanguage,
  useCachedVolumeAndMute,
} from '../storedChoices';
import { asksToResume } from './asksToResume';
import type { PlayerControlsProps } from './PlayerControlsProps';
import { useFastSeek } from './useFastSeek';
import { useLiveControls } from './useLiveControls';

/** Milliseconds until the controls hide. */
const CONTROLS_TIMEOUT = 2000;

/** Seconds. */
const SKIP_AMOUNT = 10;

interface Options {
  hasVolume: boolean;
  /** A skip shows an icon in the middle. */
  isTelevision?: boolean;
  /** A menu, the volume slider or the share popover is open, so the controls stay. */
  isPopupOpen?: boolean;
}

/** The state and the operations that both control sets share. */
export function usePlayerControls(
  player: PlayerControlsProps,
  { hasVolume, isTelevision = false, isPopupOpen = false }: Options,
) {
  const { isLoading, isPlaying, playerVideoRef: video, sendEvent } = player;
  const [areControlsVisible, setControlsVisible] = useState(true);
  const [isTimelineOnlyVisible, setTimelineOnlyVisible] = useState(false);
  const [isMuted, setMuted] = useState(player.mute ?? false);
  // The user can mute while the prop stays the same, so the state is separate. A changed prop
  // takes over again.
  useOnChange(player.mute, () => setMuted(player.mute ?? false));
  const [volume, setVolume] = useState(1);
  const focusedControl = useRef('');
  // A ref, because activity must put off the hiding without a new render or a restarted interval.
  const lastActivity = useRef(0);
  const live = useLiveControls(player);
  const fastSeek = useFastSeek(player);

  // Showing and hiding

  function showControls() {
    lastActivity.current = Date.now();
    setControlsVisible(true);
  }
  function hideControls() {
    setControlsVisible(false);
    setTimelineOnlyVisible(false);
  }

  // Compares with the previous render instead of using an effect, so a pause brings the controls
  // back before anything is painted without them. Storing the new value first keeps this from
  // looping. Starting to play changes nothing here; the interval below hides the controls.
  const [wasPlaying, setWasPlaying] = useState(isPlaying);
  if (isPlaying !== wasPlaying) {
    setWasPlaying(isPlaying);
    if (!isPlaying) setControlsVisible(true);
  }

  const isAnyVisible = areControlsVisible || isTimelineOnlyVisible;
  // Any of these keeps the controls on screen, however long the user is idle.
  const isBusy = !isPlaying || isLoading || isPopupOpen || fastSeek.isFastSeeking;
  const mayHide = isAnyVisible && !isBusy;
  useEffect(() => {
    if (!mayHide) return;
    // Whatever kept the controls open may have lasted longer than the timeout. Without a fresh
    // time stamp they would vanish at the first check after it ends.
    lastActivity.current = Date.now();
    // Checks every 200 ms, so the controls go roughly 2 to 2.2 seconds after the last activity.
    // Hiding makes mayHide false, which also ends the interval.
    const timer = setInterval(() => {
      if (Date.now() - lastActivity.current < CONTROLS_TIMEOUT) return;
      setControlsVisible(false);
      setTimelineOnlyVisible(false);
    }, 200);
    return () => clearInterval(timer);
  }, [mayHide]);

  // Playing and seeking

  function handleTogglePlay() {
    // isPlaying still has its value from before the toggle, so true means that this press pauses.
    player.onTogglePlay();
    if (isPlaying) live.setIsWatchingLive(false); // the stream goes on without the user
  }

  function seekTo(target: number) {
    player.onSeekStart();
    player.onSeekTo(target);
  }

  // With the full controls hidden, a burst of skips brings up the timeline alone, so that the user
  // sees the position.
  const countSkip = useSkipBurst(() => {
    if (!areControlsVisible) setTimelineOnlyVisible(true);
  });

  const skip = (direction: 'forward' | 'backward') => () => {
    if (fastSeek.isFastSeeking) return;
    const isForward = direction === 'forward';
    sendEvent(isForward ? PlayerEvents.skipForward : PlayerEvents.skipBackward);
    const now = video.current?.getCurrentTimeInSeconds() ?? -1;
    const target = now + (isForward ? SKIP_AMOUNT : -SKIP_AMOUNT);
    // Near the edge a skip joins the live stream instead of landing just short of it. With the
    // edge at 100 and the position at 87, the target 97 is 3 seconds behind, within the threshold
    // of 5, so goLive runs. From 80 the target 90 is too far behind and becomes an ordinary seek.
    // Without a live stream isAtLiveEdge gives false.
    if (isForward && live.isAtLiveEdge(target)) {
      live.goLive();
    } else {
      live.setIsWatchingLive(false);
      seekTo(Math.max(0, target));
    }
    if (!isTelevision) return;
    player.actionIndicatorRef.current?.showAction(`skip-${direction}`);
    countSkip();
  };

  const fastSeekTo = (direction: 'forward' | 'backward') => () => {
    // start refuses while a fast seek is running or the duration is 0. The controls must then stay
    // as they are.
    if (!fastSeek.start(direction)) return;
    setControlsVisible(false);
    setTimelineOnlyVisible(true);
  };

  const playFrom = (position: number) => {
    // The next step toggles, so this starts playback only if the video is paused when it is
    // called.
    seekTo(position);
    handleTogglePlay();
  };
  function handleResume() {
    sendEvent(PlayerEvents.resumePlay);
    playFrom(player.previousTimestamp);
  }

  // Volume

  function handleVolumeChange(value: number) {
    // A value outside the range is cut to it, so 1.2 becomes 1, before the state, the video and
    // the stored choice receive it.
    const newVolume = Math.min(1, Math.max(0, value));
    setVolume(newVolume);
    video.current?.setVolume(newVolume);
    setCachedVolume(newVolume);
  }
  function handleMutechange(willMute: boolean) {
    // The slider calls this for every change of its value. Without the check each one would be
    // stored and reported as a new mute or unmute.
    if (willMute === isMuted) return;
    setMuted(willMute);
    video.current?.setMute(willMute);
    setCachedMute(willMute);
    sendEvent(willMute ? PlayerEvents.mute : PlayerEvents.unmute);
    if (!willMute && volume === 0) handleVolumeChange(0.5); // otherwise it would stay silent
  }
  useCachedVolumeAndMute({
    volumeEnabled: hasVolume,
    onUpdateVolume: handleVolumeChange,
    onUpdateMute: handleMutechange,
  });

  const actions = { skipForward: skip('forward'), skipBackward: skip('backward') };
  // Has no dependency list, so the handle is rebuilt on each render and its functions see the
  // current state.
  useImperativeHandle(player.ref, () => ({
    ...actions,
    toggleControls: ({ forceTo = !areControlsVisible } = {}) => setControlsVisible(forceTo),
    fastSeekForward: fastSeekTo('forward'),
    fastSeekBackward: fastSeekTo('backward'),
    incrementFastSeeking: fastSeek.speedUp,
    stopFastSeeking: fastSeek.stop,
    getAreControlsVisible: () => areControlsVisible,
    getIsFastSeeking: () => fastSeek.isFastSeeking,
    getFastSeekingDirection: () => fastSeek.fastSeekDirection,
    getFocusedControl: () => focusedControl.current,
  }));

  return {
    areControlsVisible,
    isTimelineOnlyVisible,
    showControls,
    hideControls,
    isMuted,
    volume,
    handleMutechange,
    handleVolumeChange,
    live,
    fastSeek,
    handleTogglePlay,
    ...actions,

    /** Only televisions have a focused control. */
    setFocusedControl(name: string) {
      focusedControl.current = name;
    },

    /** A press beside the controls: a mouse plays and pauses, a finger shows and hides them. */
    handleContainerPress() {
      // The order of the checks below matters. A pending question about resuming comes first, then
      // a press on the poster starts the video even by touch, and only after that does a finger
      // toggle the controls.
      const isMouse = hostPlatform === 'web' && isHoverEnabled();
      if (asksToResume(player)) handleResume();
      else if (isMouse || player.isPrePlayPosterShowing) handleTogglePlay();
      else if (areControlsVisible) hideControls();
      else showControls();
    },

    handleStartOver() {
      sendEvent(PlayerEvents.startOver);
      playFrom(0);
    },
    handleResume,

    handlePlaybackSpeedChange(rate: number) {
      player.onPlaybackSpeedChange(rate);
      sendEvent(PlayerEvents.playbackSpeedUpdate, `${rate}x`);
    },
    handleSelectQualityLevel(level: number, label: string) {
      video.current?.selectQualityLevel(level);
      sendEvent(PlayerEvents.adaptiveBitrateChange, label);
    },
    /** The index -1 turns subtitles off. */
    handleSelectSubtitleTrack(index: number, language = '') {
      video.current?.selectSubtitleTrack(index);
      setSubtitleLanguage(index === -1 ? 'off' : language);
      if (index === -1) sendEvent(PlayerEvents.subtitlesDisabled, 'off');
      else sendEvent(PlayerEvents.subtitlesEnabled, language);
    },

    handleGive() {
      const { appKey, mediaItemShortCode } = player.data;
      // Both parts are needed for the campaign content, so without either one no page opens and no
      // event is sent.
      if (!appKey || !mediaItemShortCode) return;
      const content = encodeURIComponent(`${appKey}_${mediaItemShortCode}`);
      const source = 'utm_campaign=media_giving&utm_source=web-embed&utm_medium=page';
      const page = getGivingPage(appKey);
      void openAddress(`${page}?${source}&utm_content=${content}`, { inNewTab: true });
      sendEvent(PlayerEvents.give);
    },
  };
}

export type PlayerControlsState = ReturnType<typeof usePlayerControls>;

/** Calls back after the fourth skip within two seconds. Only televisions use it. */
function useSkipBurst(onBurst: () => void) {
  // Times of the recent skips, in a ref because counting them needs no render.
  const skips = useRef<number[]>([]);
  return () => {
    const now = Date.now();
    // Skips at 0, 600, 1200 and 1800 ms make four, so the burst fires and the list is emptied; the
    // next burst needs four new ones. At 0, 900, 1800 and 2700 ms the first has dropped out by the
    // last skip, which leaves three.
    skips.current = [...skips.current.filter(time => now - time <= 2000), now];
    if (skips.current.length < 4) return;
    skips.current = [];
    onBurst();
  };
}

/*
 * Joins the video element, the poster or countdown, the controls and the fullscreen frame into one
 * player, and holds the state that they share. Presses and calls from outside go through
 * `togglePlay` and `seekTo`, and the resulting `isPlaying` reaches the element as a prop. The
 * element's reports go to `usePlayerVideoEvents`, whose results decide what the next render shows.
 * Parts that must act at once, such as the timeline, are reached through refs and need no render
 * of the whole player.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useRetries } from '~/kit/hooks/useRetries';
import { isTelevision } from '~/kit/host';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { GetSizeClassV2, SizeClassV2 } from '~/kit/sizes/SizeClass';
import { KitColors } from '~/kit/tokens';

import { type AnalyticsFormat, PlayerEvents } from './analytics/playerAnalytics';
import { useSegmentLog } from './analytics/useSegmentLog';
import { asksToResume } from './controls/asksToResume';
import { DefaultControls } from './controls/DefaultControls';
import type {
  ActionIndicatorHandle,
  PlayerControlsProps,
  PlayerControlsRefHandle,
  PlayerTimelineRefHandle,
} from './controls/PlayerControlsProps';
import { PlayerFullscreen, type PlayerFullscreenHandle } from './fullscreen/PlayerFullscreen';
import { PopupsInside } from './fullscreen/PopupsInside';
import type { KitPlayerProps, MediaType } from './KitPlayerProps';
import { BroadcastCountdown, useCountdown } from './poster/BroadcastCountdown';
import { PlayerAudioArtwork } from './poster/PlayerAudioArtwork';
import { PrePlayPoster } from './poster/PrePlayPoster';
import { TvControls } from './tv/TvControls';
import { useGivePermission } from './useGivePermission';
import { usePlayerVideoEvents } from './usePlayerVideoEvents';
import { usePlayId } from './usePlayId';
import { useSetupKitPlayerRefHandle } from './useSetupKitPlayerRefHandle';
import { PlayerVideo } from './video/PlayerVideo';
import type { PlayerVideoHandle } from './video/PlayerVideoProps';

/** The player itself. Screens use `KitPlayer`, which loads it. */
export function Player({
  ref,
  data,
  autoPlay = false,
  controlOverrides = {},
  controlType = isTelevision ? 'tv' : 'default',
  mediaType: initialMediaType = 'video',
  previousTimestamp = 0,
  ...props
}: KitPlayerProps) {
  const video = useRef<PlayerVideoHandle>(null);
  const controls = useRef<PlayerControlsRefHandle>(null);
  const fullscreen = useRef<PlayerFullscreenHandle>(null);
  const timeline = useRef<PlayerTimelineRefHandle>(null);
  const prompt = useRef<{ update(): void }>(null);
  const actionIndicator = useRef<ActionIndicatorHandle>(null);

  const [size, setSize] = useState({ width: 0, height: 0 });
  // Only ever goes from true to false here. The poster returns when the player is mounted anew, as
  // `KitPlayer` does for another item.
  const [isPosterShowing, setPosterShowing] = useState(!autoPlay);
  const [playbackRate, setPlaybackRate] = useState(1);
  const [isLiveDetected, setLiveDetected] = useState(false);
  const [subtitleText, setSubtitleText] = useState('');
  const playId = usePlayId();
  const mayGive = useGivePermission(data.appKey);

  const { url } = data;
  const hasBoth = typeof url === 'object';
  const [mediaType, setMediaType] = useMediaType(initialMediaType);
  // If the object has no address for the current type, this is undefined, and `togglePlay` then
  // does nothing.
  const mediaUrl = hasBoth ? url[mediaType] : url;
  // Detection can make a stream live that the screen didn't announce, but can't undo the prop. A
  // live video has the format `live_video` in analytics.
  const isLive = props.isLive || isLiveDetected;
  const analyticsFormat: AnalyticsFormat = isLive ? `live_${mediaType}` : mediaType;

  const playback = usePlayerVideoEvents({
    autoPlay,
    analyticsFormat,
    playId,
    url: mediaUrl,
    playerVideoRef: video,
    appKey: data.appKey,
    mediaItemShortCode: data.mediaItemShortCode,
    onPause: props.onPause,
    onPlay: props.onPlay,
    onProgress: props.onProgress,
    onSeekEnd: props.onSeekEnd,
  });
  const { hasFailed, isPlaying, reports, sendEvent, setPlaying } = playback;
  useSegmentLog({
    appKey: data.appKey,
    playId,
    playFormat: analyticsFormat,
    isLive,
    disabled: isPosterShowing,
    isSeeking: playback.isSeeking,
    playerVideoRef: video,
  });

  const countdown = useCountdown(data, playback.isPlayerReady);
  // a live stream may begin late, and may come back at any time
  const maxPauseMs = isLive || countdown.isShowing ? 5000 : 30_000;
  useRetries(playback.failures, () => video.current?.reload(), maxPauseMs);

  // Starts or stops playback for the button, for fast seeks and for the ref handle; without
  // `forceTo` it reverses the current state. On the poster, a pause, a countdown or
  // `onPlayOverride` ends the call early, so the poster stays and `isPlaying` doesn't change.
  // Otherwise a start first removes the poster.
  function togglePlay({ forceTo = !isPlaying, showAction = true } = {}) {
    if (!mediaUrl) return;
    if (isPosterShowing) {
      // people who leave the page have nothing to pause, and find the poster again when they come back
      if (!forceTo || countdown.isShowing) return;
      if (props.onPlayOverride) return props.onPlayOverride();
      sendEvent(PlayerEvents.startMedia);
      setPosterShowing(false);
    }
    if (forceTo && playback.hasEnded) sendEvent(PlayerEvents.replay);
    // Failed media can't play by setting `playing` alone; it has to be loaded again.
    if (forceTo && hasFailed) playback.retry();
    setPlaying(forceTo);
    if (showAction) actionIndicator.current?.showAction(forceTo ? 'play' : 'pause');
    // In this mode a start doesn't continue where people paused, but at the newest part of the
    // stream.
    if (forceTo && isLive && controlOverrides.legacyLiveChat) video.current?.seekToLatestBuffer();
  }

  // During an interruption such as a phone call, `isPlaying` stays true while the media stands
  // still, and a plain toggle would pause. Since the `playing` prop doesn't change either, the
  // element is started through its handle, and `forceTo` is true. Without an interruption, the
  // same press gives false and pauses.
  function playOrPause() {
    const isInterrupted = isPlaying && video.current?.isInterrupted();
    if (isInterrupted) video.current?.play();
    togglePlay({ forceTo: isInterrupted || !isPlaying });
  }

  // Takes a position in seconds or a function of the current one: at 70, `current => current - 10`
  // seeks to 60. Without a video element the current position is -1. The timeline and the prompt
  // are updated right away, so they don't wait for the next progress report.
  function seekTo(target: number | ((current: number) => number)) {
    const current = video.current?.getCurrentTimeInSeconds() ?? -1;
    playback.seekVideo(typeof target === 'function' ? target(current) : target);
    timeline.current?.updateTime();
    prompt.current?.update();
  }

  // The effect should run only when the prop changes, yet call the latest `seekTo`. As a
  // dependency, `seekTo` could differ after any render, and people would be pulled back to the
  // same position. The values 0 and undefined cause no seek.
  const seekToTimestamp = useEffectEvent(seekTo);
  useEffect(() => {
    if (props.seekToTimestamp) seekToTimestamp(props.seekToTimestamp);
  }, [props.seekToTimestamp]);

  useSetupKitPlayerRefHandle(ref, {
    controls,
    fullscreen,
    video,
    isPlaying,
    isPosterShowing,
    togglePlay,
    hasPlayed: playback.hasPlayed,
    seekVideo: playback.seekVideo,
    totalDurationSeconds: playback.totalDurationSeconds,
  });

  function changeFullscreen(isFullscreen: boolean) {
    sendEvent(isFullscreen ? PlayerEvents.fullscreenEnter : PlayerEvents.fullscreenExit);
    props.onFullscreen?.(isFullscreen);
  }

  // until the media has loaded, the poster may know its duration, so that people can resume at once
  const posterDuration = isPosterShowing ? (props.prePlayPoster?.durationMs ?? 0) / 1000 : 0;
  // Shared by the controls and by `isCovered` below, so that both decide from the same values
  // whether there is an offer to resume. The media's own duration wins as soon as it is known;
  // before that, a poster with 100,000 ms gives 100 seconds.
  const resumable = {
    isLive,
    isPrePlayPosterShowing: isPosterShowing,
    previousTimestamp,
    totalDurationSeconds: playback.totalDurationSeconds || posterDuration,
  };
  // `isFullscreen` is missing because it is known only inside the render function of
  // `PlayerFullscreen`. While the poster shows, the overrides of the screen don't apply, and both
  // skip buttons are off.
  const controlProps: Omit<PlayerControlsProps, 'isFullscreen'> = {
    ref: controls,
    playerVideoRef: video,
    playerTimelineRef: timeline,
    playerPromptRef: prompt,
    actionIndicatorRef: actionIndicator,
    analyticsFormat,
    data,
    hasFailed,
    isPlaying,
    mediaType,
    mediaUrl,
    playbackRate,
    playId,
    sendEvent,
    subtitleText,
    ...resumable,
    branding: props.branding,
    onDismiss: props.onDismiss,
    mute: props.mute,
    controlOverrides: isPosterShowing
      ? { skipBackward: false, skipForward: false }
      : { ...controlOverrides, ...(isLiveDetected && { settings: false }) },
    featureGiving: props.featureGiving && mayGive,
    featureInfo: props.featureInfo,
    featureShareable: props.featureShareable,
    logoWatermark: props.logoWatermark,
    hasAudio: hasBoth ? Boolean(url.audio) : mediaType === 'audio',
    hasVideo: hasBoth ? Boolean(url.video) : mediaType === 'video',
    // the poster's buttons work before the media has loaded, if it is known whether to offer to resume
    isLoading:
      playback.isLoading &&
      (isPlaying || !isPosterShowing || (previousTimestamp > 0 && !resumable.totalDurationSeconds)),
    isPlayerReady: playback.isPlayerReady,
    canFillScreen: playback.canFillScreen,
    playerContainerDimensions: size,
    onChangeMediaType(type) {
      sendEvent(type === 'video' ? PlayerEvents.switchToVideo : PlayerEvents.switchToAudio);
      setMediaType(type);
    },
    // A fast seek pauses the media and plays it afterwards, also if it was paused before. The
    // action indicator stays out of this, because nobody pressed play or pause.
    onFastSeekStart: () => togglePlay({ forceTo: false, showAction: false }),
    onFastSeekEnd: () => togglePlay({ forceTo: true, showAction: false }),
    onPlaybackSpeedChange: setPlaybackRate,
    onSeekStart: () => playback.setSeeking(true),
    onSeekTo: seekTo,
    onToggleFullscreen: () => fullscreen.current?.toggleFullscreen(),
    onTogglePlay: playOrPause,
  };
  const ControlSet = controlType === 'tv' ? TvControls : DefaultControls;
  const isCompact = GetSizeClassV2(size.width) <= SizeClassV2.XS;
  // in a low player, the countdown and the resume buttons would cover a part of the title
  const isCovered = size.height < 230 && (countdown.isShowing || asksToResume(resumable));
  // Affects only the title and subtitle on the poster; the controls get `featureInfo` unchanged.
  // At a height of 200 a countdown hides both texts, at 230 it doesn't.
  const hasInfo = props.featureInfo && !isCovered;

  // The video element is mounted under the poster too, so that it can load and report its duration
  // before people press play. The countdown takes the place of the controls, so their ref is empty
  // during that time.
  return (
    <KitSafeAreaProvider>
      <PlayerFullscreen
        ref={fullscreen}
        playerVideoRef={video}
        shouldStretchFullscreen={props.isFullHeight ?? false}
        onFullscreenChange={changeFullscreen}>
        {isFullscreen => (
          <View
            id="kit-player-container"
            testID="kit-player-container"
            onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
            style={[styles.container, props.style]}>
            <PopupsInside isFullscreen={isFullscreen}>
              <PlayerVideo
                ref={video}
                uri={mediaUrl}
                extraSource={data.extraSource}
                mediaType={mediaType}
                muted={props.mute}
                playbackRate={playbackRate}
                playing={isPlaying}
                {...reports}
                onLiveDetected={setLiveDetected}
                onSubtitles={setSubtitleText}
                onNativeFullscreen={is => fullscreen.current?.setNativeFullscreen(is)}
              />
              {mediaType === 'audio' && (
                <PlayerAudioArtwork {...data.audioArtwork} playerContainerDimensions={size} />
              )}
              <PrePlayPoster
                {...props.prePlayPoster}
                show={isPosterShowing}
                branding={props.branding}
                isCompact={isCompact}
                title={hasInfo ? data.title : ''}
                subtitle={hasInfo && !isCompact ? data.subtitle : ''}
                isLive={isLive && !countdown.isShowing}
              />
              {countdown.isShowing ? (
                <BroadcastCountdown data={data} onEnd={countdown.end} />
              ) : (
                <ControlSet {...controlProps} isFullscreen={isFullscreen} />
              )}
            </PopupsInside>
          </View>
        )}
      </PlayerFullscreen>
    </KitSafeAreaProvider>
  );
}

/** Whether the video or the audio plays. The screen sets it, and people can switch. */
function useMediaType(given: MediaType) {
  // The last value from the screen, kept apart from the current choice. If the screen gives
  // "video" and people switch to audio, `last` is still "video", so the audio stays. Comparing
  // `given` with `mediaType` instead would undo their choice at the next render.
  const [last, setLast] = useState(given);
  const [mediaType, setMediaType] = useState(given);
  // Setting state during a render makes React render again before it goes on to the children, so
  // the element never gets the old type together with the new prop. The condition is needed to end
  // this loop.
  if (last !== given) {
    setLast(given);
    setMediaType(given);
  }
  return [mediaType, setMediaType] as const;
}

/**
 * The container fills the frame around it. `onLayout` measures the outcome, and the controls and
 * the artwork get that size.
 */
const styles = StyleSheet.create({
  container: {
    position: 'relative',
    width: '100%',
    height: '100%',
    overflow: 'hidden',
    backgroundColor: KitColors.N1000,
  },
});

import { useEffect, useEffectEvent, useState } from 'react';

import { tellShell } from '~/kit/askShell';
import { dispatch } from '~/kit/dispatch';
import { useIsDue } from '~/kit/hooks/useIsDue';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import { getMediaPlaybackStateInfo } from '~/kit/NativeHelpers';
import { EActionHandlers, PresentationStyle } from '~/kit/ShellAction';

import { canResume } from './canResume';
import { noteStart } from './playbackStart';
import { useLatestMediaPlay } from './useLatestMediaPlay';
import { useMediaStatus } from './useMediaStatus';
import { useStreamStart } from './useStreamStart';

interface Options {
  playlistUrl: string;
  mediaItemId: string;
  authProviderId?: string;
  /** Tells the shell which item "Play" starts. */
  moduleCommand?: ModuleCommand;
  /** Called instead of playing a live stream that has a chat. */
  openLiveChat(): void;
  /** Called before the shell plays a recording. */
  onPlayRecording?(): void;
}

/**
 * For the poster of a media item: plays the item in the shell's player, and follows its live stream
 * and the user's progress. Starts the stream automatically if it goes live while the screen is open.
 */
export function useShellPlayback({
  playlistUrl,
  mediaItemId,
  authProviderId,
  moduleCommand,
  openLiveChat,
  onPlayRecording,
}: Options) {
  const status = useMediaStatus({ playlistUrl, enablePolling: true, authProviderId });
  const { broadcastData, broadcastStatus, broadcastStarted, hasAudio, hasVideo } = status;
  const { mediaPlay, isLoading: isProgressLoading } = useLatestMediaPlay(mediaItemId);
  const isProgressLate = useIsDue(1000);
  const isProgressMissing = useIsDue(2000);
  const [isPressedEarly, setPressedEarly] = useState(false);
  const { progress_ms: progress = 0, duration_ms: duration = 0 } = mediaPlay ?? {};

  const action = { url: playlistUrl, authProviderId };

  function play() {
    if (status.isPolling && broadcastData?.chat?.enabled) return openLiveChat();
    if (!status.isPolling) onPlayRecording?.();
    noteStart(mediaItemId, mediaPlay);
    const presentationStyle = PresentationStyle.Modal;
    void dispatch({
      handler: EActionHandlers.Video,
      presentationStyle,
      ...action,
      positionMsec: 0,
      ...(moduleCommand && { moduleCommand }),
    });
  }
  async function resume() {
    onPlayRecording?.();
    // the shell may be playing the item already, in its small player, and be further than the last save
    const player = await getMediaPlaybackStateInfo().catch(() => undefined);
    const isPlaying =
      player?.isPlaying &&
      player.mediaItemShortCode === (status.playlistData?.playlist[0]?.short_code ?? '');
    const positionMsec = isPlaying ? player.positionMsec : progress;
    noteStart(mediaItemId, mediaPlay, positionMsec);
    void dispatch({ handler: EActionHandlers.Video, ...action, positionMsec });
  }

  // playing from the beginning would replace saved progress that is still loading
  const mustWait = isProgressLoading && !isProgressMissing && !status.isOnAir;
  const startAfterWait = useEffectEvent(() => (canResume(progress, duration) ? resume() : play()));
  useEffect(() => {
    if (isPressedEarly && !mustWait) startAfterWait();
  }, [isPressedEarly, mustWait]);

  const listen = () =>
    void dispatch({ handler: EActionHandlers.Audio, ...action, positionMsec: 0 });

  useStreamStart(status, () => {
    if (hasVideo) play();
    else if (hasAudio) listen();
  });

  const hasMedia = hasAudio || hasVideo;
  useEffect(() => {
    if (hasMedia) tellShell(shell => shell.setCurrentScreenHasMedia(true));
  }, [hasMedia]);

  const isOver = broadcastStatus === 'ended' || broadcastStatus === 'never-happened';
  const isComing =
    broadcastData && !isOver && (broadcastStatus === 'scheduled' || !broadcastStarted);
  const isUnknown = !status.playlistData || (broadcastData && broadcastStatus === 'none');

  /** What the poster shows in the middle. */
  function getState() {
    if (!playlistUrl || isComing) return 'empty';
    if (isUnknown && status.error) return 'failed';
    // a live stream doesn't wait for the progress, because it can't be resumed
    const awaitsProgress = mustWait && (isPressedEarly || !isProgressLate);
    if (isUnknown || awaitsProgress) return 'loading';
    if (isOver) return 'ended';
    return hasMedia ? 'playable' : 'empty';
  }

  return {
    state: getState() as ReturnType<typeof getState>,
    error: status.error,
    isOnAir: status.isOnAir,
    /** The start of a stream that hasn't begun. */
    startsAt: isComing ? broadcastData.start_at : undefined,
    broadcastStatus,
    /** Undefined if the user hasn't played the item. In milliseconds. */
    mediaPlay: mediaPlay && { progress: Math.min(progress, duration), duration },
    play: () => (mustWait ? setPressedEarly(true) : play()),
    resume,
  };
}

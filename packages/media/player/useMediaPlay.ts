import {
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { AppState } from 'react-native';

import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { useShellContext } from '~/kit/ShellContext';
import type { KitPlayerRefHandle } from '~/player/KitPlayerProps';

import { canResumeLate } from '../canResume';
import type { MediaPlay } from '../MediaPlayService';
import { createPlayRecord } from './playRecord';

interface Options {
  mediaItemId: string;
  playerRef: RefObject<KitPlayerRefHandle | null>;
  /** The progress in a live stream isn't saved. */
  isLive: boolean;
  /** Where the page starts the player, in seconds. Without it, the player resumes. */
  startAt?: number;
}

/** The signed-in user's progress in a media item that `KitPlayer` plays. */
export function useMediaPlay({ mediaItemId, playerRef, isLive, startAt }: Options) {
  const { app, user } = useShellContext();
  const { appKey } = app;
  const userId = user?.id;
  const viewing = `${appKey} ${userId} ${mediaItemId}`;
  const [shown, setShown] = useState<{ viewing: string; play: MediaPlay }>();
  const record = useRef<ReturnType<typeof createPlayRecord>>(undefined);

  /**
   * People may press Play before their progress has loaded, before they sign in, or after they have gone
   * on with another device. Otherwise the start would replace their latest position. If they have left
   * meanwhile, there is no player, only the position to save.
   */
  const resumeLate = useEffectEvent(
    (play: MediaPlay, from: number, player: KitPlayerRefHandle | null, waitingPosition = 0) => {
      const state = player?.getPlayerState();
      if (isLive || (startAt && !from)) return false;
      if (!player && from) return true; // another player has saved a later position
      if (player && (!state || state.isPrePlayPosterVisible)) return false;
      const position = state ? state.currentTime * 1000 : waitingPosition;
      if (!canResumeLate(position, play, from)) return false;
      player?.videoSeekTo(play.progress_ms / 1000);
      return true;
    },
  );

  function updateMediaPlay() {
    const state = playerRef.current?.getPlayerState();
    if (isLive || !state?.hasPlayed || state.currentTime < 0) return;
    const toMs = (seconds: number) => Math.round(Math.max(0, seconds) * 1000);
    void record.current?.save({
      position: toMs(state.currentTime),
      duration: toMs(state.totalDuration),
    });
  }

  // saves the progress when people leave the page or the app, or sign out, without a pause
  const saveWhilePlaying = useEffectEvent(() => {
    if (playerRef.current?.getPlayerState()?.isPlaying) updateMediaPlay();
  });

  useEffect(() => {
    if (!appKey || !userId) return;
    const own = createPlayRecord(
      { appKey, userId, mediaItemId },
      {
        onChange(play) {
          if (record.current === own) setShown({ viewing, play });
        },
        resume: (play, from, position) =>
          resumeLate(play, from, record.current === own ? playerRef.current : null, position),
      },
    );
    record.current = own;
    void own.refresh();
    return () => {
      saveWhilePlaying();
      record.current = undefined;
    };
  }, [viewing, appKey, userId, mediaItemId, playerRef]);

  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active') saveWhilePlaying();
    });
    return () => subscription.remove();
  }, []);
  // a layout effect, because `playerRef` is already empty when other effects clean up
  useLayoutEffect(() => () => saveWhilePlaying(), []);

  useOnReturn(() => {
    if (!playerRef.current?.getPlayerState()?.isPlaying) void record.current?.refresh();
  });

  return {
    mediaPlay: shown?.viewing === viewing ? shown.play : undefined,
    updateMediaPlay,
    /** Call this several times a second while the media plays. */
    followPlayer() {
      record.current?.follow();
      if (record.current?.isDue()) updateMediaPlay();
    },
  };
}

import debug from 'debug';
import {
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { AppState } from 'react-native';

import { useShellContext } from '~/kit/ShellContext';
import type { KitPlayerRefHandle } from '~/player/KitPlayerProps';

import { canResume } from '../canResume';
import type { MediaPlay } from '../MediaPlayService';
import { createPlayRecord } from './playRecord';

const log = debug('keld:mediaItemDetail:components:MediaPlayer:hooks:useMediaPlay');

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

  // people may press Play before their progress has loaded. Otherwise the start would replace it
  const resumeLate = useEffectEvent((play: MediaPlay | null) => {
    const state = playerRef.current?.getPlayerState();
    if (!play || !state || state.isPrePlayPosterVisible || isLive || startAt) return;
    const { progress_ms, duration_ms } = play;
    if (state.currentTime < 5 && canResume(progress_ms, duration_ms))
      playerRef.current!.videoSeekTo(progress_ms / 1000);
  });

  useEffect(() => {
    if (!appKey || !userId) return;
    const own = createPlayRecord({ appKey, userId, mediaItemId }, play => {
      if (record.current === own) setShown({ viewing, play });
    });
    record.current = own;
    own.find().then(
      play => record.current === own && resumeLate(play),
      error => log('GetMediaPlay', error), // `save` tries again
    );
    return () => {
      record.current = undefined;
    };
  }, [viewing, appKey, userId, mediaItemId]);

  function updateMediaPlay() {
    const state = playerRef.current?.getPlayerState();
    if (isLive || !state || state.isPrePlayPosterVisible || state.currentTime < 0) return;
    const toMs = (seconds: number) => Math.round(Math.max(0, seconds) * 1000);
    void record.current?.save({
      position: toMs(state.currentTime),
      duration: toMs(state.totalDuration),
    });
  }

  // saves the progress when people leave the page or the app without a pause
  const saveWhilePlaying = useEffectEvent(() => {
    if (playerRef.current?.getPlayerState()?.isPlaying) updateMediaPlay();
  });
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active') saveWhilePlaying();
    });
    return () => subscription.remove();
  }, []);
  // a layout effect, because `playerRef` is already empty when other effects clean up
  useLayoutEffect(() => () => saveWhilePlaying(), []);

  return {
    mediaPlay: shown?.viewing === viewing ? shown.play : undefined,
    updateMediaPlay,
    shouldUpdateMediaPlay: () => record.current?.isDue() ?? false,
  };
}

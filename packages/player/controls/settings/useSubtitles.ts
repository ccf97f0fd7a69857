/*
 * Reads the subtitle tracks once the player is ready, then looks up the stored language and
 * selects the first track that matches. Menu, shortcut and restored choice all go through select,
 * which keeps the video and the chosen index in step.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { getSubtitleLanguage } from '../../storedChoices';
import type { SubtitleTrack } from '../../video/PlayerVideoProps';
import type { PlayerControlsProps } from '../PlayerControlsProps';
import type { PlayerControlsState } from '../usePlayerControls';

/** The subtitles of the video. Starts with the language that the user chose last. */
export function useSubtitles(
  { isPlayerReady, playerVideoRef }: PlayerControlsProps,
  { handleSelectSubtitleTrack }: PlayerControlsState,
) {
  const [tracks, setTracks] = useState<SubtitleTrack[]>([]);
  const [chosen, setChosen] = useState(-1);

  // An index of -1 turns the subtitles off; no language is passed then.
  function select(index: number) {
    handleSelectSubtitleTrack(index, tracks[index]?.lang);
    setChosen(index);
  }

  // Sees the tracks of the latest render although it runs after a wait. Without a match, nothing
  // changes.
  const restore = useEffectEvent((language: string | null) => {
    const index = tracks.findIndex(({ lang }) => lang === language);
    if (index >= 0) select(index);
  });
  useEffect(() => {
    if (isPlayerReady) setTracks(playerVideoRef.current?.getSubtitleTracks() ?? []);
  }, [isPlayerReady, playerVideoRef]);
  useEffect(() => {
    if (tracks.length) void getSubtitleLanguage().then(language => restore(language));
  }, [tracks]);

  return {
    tracks,
    /** -1 while they are off. */
    chosen,
    select,
    toggle() {
      // Turning them on picks the first track, not the one shown before.
      if (tracks.length) select(chosen === -1 ? 0 : -1);
    },
  };
}

export type Subtitles = ReturnType<typeof useSubtitles>;

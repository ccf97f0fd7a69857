import debug from 'debug';
import { useEffect, useState } from 'react';

import { addNativeListener } from '~/kit/nativeEvents';
import {
  dispatchAction,
  getMediaPlaybackStateInfo,
  playPauseMediaPlayer,
} from '~/kit/NativeHelpers';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import type { BibleBook } from '~/service/TranslationService';

import { generateCustomAudioId, generatePlaylistAction } from '../playlist';

const log = debug('umo:bible:readingPlans:usePlanAudio');

/** The only translation in which plans are read aloud. */
export const planAudioVersion = 'ESV';

const pollIntervalMs = 500;

/** Plays the passages of a day in the shell's player, and follows that player. */
export function usePlanAudio(osis: string, books: BibleBook[]) {
  const [playback, setPlayback] = useState<MediaPlaybackState>({});
  const [isWaiting, setWaiting] = useState(false);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isCurrent = true;

    function update(state: MediaPlaybackState) {
      if (!isCurrent) return;
      setPlayback(state);
      if (!state.isLoading) setWaiting(false);
    }
    async function poll() {
      const state = await getMediaPlaybackStateInfo();
      update(state);
      if (isCurrent && state.isLoading) timer = setTimeout(poll, pollIntervalMs);
    }
    poll().catch(() => {}); // without a state from the shell, the button starts the recording

    const stopListening = addNativeListener('MediaPlaybackStateChanged', state => {
      log('MediaPlaybackStateChanged event received', state);
      update(state);
    });
    return () => {
      isCurrent = false;
      clearTimeout(timer);
      stopListening();
    };
  }, []);

  const isInPlayer =
    playback.customid === generateCustomAudioId('readingplan', planAudioVersion, osis);
  return {
    isInPlayer,
    isPlaying: isInPlayer && Boolean(playback.isPlaying),
    isWaiting,
    playOrPause() {
      // without a connection, the player has the playlist but can't play it
      const hasLoaded = playback.isLoading || Boolean(playback.durationMsec);
      if (isInPlayer && hasLoaded) return playPauseMediaPlayer();
      setWaiting(true);
      dispatchAction(
        generatePlaylistAction('readingplan', 'background', planAudioVersion, books, osis),
      );
    },
  };
}

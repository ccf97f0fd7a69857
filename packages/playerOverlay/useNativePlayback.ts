/*
 * Mirrors the shell's player in React state: one request at mount, then an event replaces the
 * state whenever it changes.
 */
import { useEffect, useState } from 'react';

import { addNativeListener } from '~/kit/nativeEvents';
import { getMediaPlaybackStateInfo } from '~/kit/NativeHelpers';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';

/** The state of the shell's own player. The position updates every second. */
export function useNativePlayback() {
  const [playback, setPlayback] = useState<MediaPlaybackState>({});
  const { isPlaying } = playback;

  useEffect(() => {
    // If the request fails, the state stays empty, which reads as not playing, until an event
    // arrives.
    getMediaPlaybackStateInfo().then(setPlayback, () => {});
    return addNativeListener('MediaPlaybackStateChanged', setPlayback);
  }, []);

  useEffect(() => {
    if (!isPlaying) return;
    // Merges the position alone, so that a late answer can't undo what an event has set meanwhile.
    const updatePosition = () =>
      getMediaPlaybackStateInfo().then(
        ({ positionMsec }) => setPlayback(last => ({ ...last, positionMsec })),
        () => {},
      );
    const timer = setInterval(updatePosition, 1000);
    return () => clearInterval(timer);
  }, [isPlaying]);

  return playback;
}

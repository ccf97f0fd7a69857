import { useEffect, useRef } from 'react';

import { logError } from '~/kit/crashReporter';

import sound from './sound.wav';

interface Player {
  play(): void;
  remove(): void;
}

async function loadPlayer(): Promise<Player> {
  const { createAudioPlayer, setAudioModeAsync } = await import('expo-audio');
  // a kiosk may be muted, but people hold their phones over its camera and don't see its screen
  await setAudioModeAsync({ playsInSilentMode: true });
  return createAudioPlayer(sound);
}

/** Returns a function that plays a short sound. It does nothing if the sound can't be loaded. */
export function useConfirmationSound() {
  const player = useRef<Player>(undefined);
  useEffect(() => {
    let isOpen = true;
    loadPlayer()
      .then(loaded => {
        if (isOpen) player.current = loaded;
        else loaded.remove();
      })
      .catch(logError);
    return () => {
      isOpen = false;
      player.current?.remove();
    };
  }, []);
  return () => player.current?.play();
}

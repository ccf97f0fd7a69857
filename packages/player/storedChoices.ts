import { useEffect, useEffectEvent } from 'react';

import { getStoredItem, setStoredItem } from '~/kit/storage';

/** What people choose in the player. The next player starts with it. */

export async function getCachedVolume() {
  const volume = parseFloat((await getStoredItem('player-volume')) ?? '');
  return Number.isNaN(volume) ? null : volume;
}

export async function getCachedMute() {
  const text = await getStoredItem('player-mute');
  return text === 'true' || text === 'false' ? text === 'true' : null;
}

export const setCachedVolume = (volume: number) =>
  void setStoredItem('player-volume', String(volume));

export const setCachedMute = (isMuted: boolean) =>
  void setStoredItem('player-mute', String(isMuted));

/** A language code, or "off". Null if nobody has chosen yet. */
export const getSubtitleLanguage = () => getStoredItem('player-subtitle-language');

export const setSubtitleLanguage = (language: string) =>
  void setStoredItem('player-subtitle-language', language);

interface CachedVolumeOptions {
  volumeEnabled: boolean;
  onUpdateVolume(volume: number): void;
  onUpdateMute(isMuted: boolean): void;
}

/** Reads the stored volume and mute as soon as they are enabled. */
export function useCachedVolumeAndMute({ volumeEnabled, ...updates }: CachedVolumeOptions) {
  const onUpdateVolume = useEffectEvent(updates.onUpdateVolume);
  const onUpdateMute = useEffectEvent(updates.onUpdateMute);
  useEffect(() => {
    if (!volumeEnabled) return;
    let isMounted = true;
    void getCachedVolume().then(volume => {
      if (isMounted && volume !== null) onUpdateVolume(volume);
    });
    void getCachedMute().then(isMuted => {
      if (isMounted && isMuted !== null) onUpdateMute(isMuted);
    });
    return () => {
      isMounted = false;
    };
  }, [volumeEnabled]);
}

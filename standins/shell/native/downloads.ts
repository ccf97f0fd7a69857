/*
 * Tracks downloads in memory, so a reload forgets them, and announces each change of state as an
 * event.
 */
import type { DownloadState } from '~/kit/PlatformBridge';

import { emit } from './events';
import { isAudio, loadPlaylist } from './playlist';

const downloads = new Map<string, DownloadState>();

export const downloadState = (key: string) => downloads.get(key) ?? 'none';

export const listDownloads = () => Object.fromEntries(downloads);

/** Downloads the audio of a playlist's first entry. Its URL is the key of the download. */
export async function download(url: string) {
  const [{ media }] = await loadPlaylist(url);
  // Falls back to the first medium if the entry has no audio.
  const key = (media.find(isAudio) ?? media[0]).url;
  const setState = (status: DownloadState) => {
    downloads.set(key, status);
    emit('DownloadStatusChanged', { key, status });
  };
  setState('in_progress');
  try {
    const response = await fetch(key);
    // Reads the whole body before reporting completion. A failed HTTP status doesn't throw, hence
    // the check of "ok".
    await response.blob();
    setState(response.ok ? 'completed' : 'none');
  } catch {
    setState('none');
  }
}

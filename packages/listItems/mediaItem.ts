import { EActionHandlers, type ShellAction } from '~/kit/ShellAction';

interface Linked {
  _links?: { related?: { href?: string } };
}

interface Medium extends Linked {
  _embedded?: Record<string, (Linked | null)[] | undefined>;
}

/** The fields of a media item (a sermon, talk or stream) that are needed to play it. */
export interface PlayableItem {
  external_audio_url?: string | null;
  external_video_url?: string | null;
  external_m3u8_url?: string | null;
  _embedded?: {
    audio?: Medium | null;
    video?: Medium | null;
    broadcast?: { simulated_live?: boolean; status?: string } | null;
  };
}

const urlOf = (linked?: Linked | null) => linked?._links?.related?.href || undefined;

/**
 * Finds the URL of a recording: its own, or else that of the first entry in the first non-empty
 * list. Returns undefined if all lists are empty, and `{ url: undefined }` if the entry has no URL.
 */
function findUrl(medium: Medium, lists: string[]): { url?: string } | undefined {
  const url = urlOf(medium);
  if (url) return { url };
  const entries = lists.map(name => medium._embedded?.[name]).find(list => list?.length);
  return entries && { url: urlOf(entries[0]) };
}

/** The recording of a simulated live stream must not be played before the stream is over. */
function mayPlayRecording(medium: 'audio' | 'video', { _embedded }: PlayableItem) {
  const { simulated_live, status = '' } = _embedded?.broadcast ?? {};
  if (!simulated_live || ['ended', 'on-demand'].includes(status)) return true;
  return medium === 'audio' && !['scheduled', 'live'].includes(status);
}

/** The URL of the item's audio. The shell also stores the playback position under this URL. */
export function getAudioPlaybackUrl(item: PlayableItem): string | undefined {
  const audio = mayPlayRecording('audio', item) && item._embedded?.audio;
  const own = audio && findUrl(audio, ['audio-outputs']);
  return own ? own.url : item.external_audio_url || undefined;
}

/** The URL of the item's video. */
export function getVideoPlaybackUrl(item: PlayableItem): string | undefined {
  const video = mayPlayRecording('video', item) && item._embedded?.video;
  const own = video && findUrl(video, ['playlists', 'video-outputs']);
  return own ? own.url : item.external_video_url || item.external_m3u8_url || undefined;
}

/** An action that opens the item's page. */
export const getMediaDetailAction = ({ shortCode = '' }: { shortCode?: string }): ShellAction => ({
  handler: EActionHandlers.NativeShell,
  moduleCommand: { route: `/media/d/${shortCode}` },
});

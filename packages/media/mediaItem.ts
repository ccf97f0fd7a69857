import { EActionHandlers, type ShellAction } from '~/kit/ShellAction';

interface Linked {
  _links?: { related?: { href?: string } };
}

interface Medium extends Linked {
  _embedded?: Record<string, (Linked | null)[] | undefined>;
}

/** A sermon, talk or stream, as far as playing it goes. */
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

const addressOf = (linked?: Linked | null) => linked?._links?.related?.href || undefined;

/**
 * The medium's own address, else that of the first entry in the first of these lists that has any.
 * Gives nothing without such an entry, and a record without an address for an entry that lacks one.
 */
function find(medium: Medium, lists: string[]): { address?: string } | undefined {
  const address = addressOf(medium);
  if (address) return { address };
  const entries = lists.map(name => medium._embedded?.[name]).find(list => list?.length);
  return entries && { address: addressOf(entries[0]) };
}

/** A recording that is sent as if it were live must not be played ahead of time. */
function isOpen(medium: 'audio' | 'video', { _embedded }: PlayableItem) {
  const { simulated_live, status = '' } = _embedded?.broadcast ?? {};
  if (!simulated_live || ['ended', 'on-demand'].includes(status)) return true;
  return medium === 'audio' && !['scheduled', 'live'].includes(status);
}

/** Where to hear the item; also the key under which the shell keeps its position. */
export function getAudioPlaybackUrl(item: PlayableItem): string | undefined {
  const audio = isOpen('audio', item) && item._embedded?.audio;
  const own = audio && find(audio, ['audio-outputs']);
  return own ? own.address : item.external_audio_url || undefined;
}

/** Where to watch the item. */
export function getVideoPlaybackUrl(item: PlayableItem): string | undefined {
  const video = isOpen('video', item) && item._embedded?.video;
  const own = video && find(video, ['playlists', 'video-outputs']);
  return own ? own.address : item.external_video_url || item.external_m3u8_url || undefined;
}

/** Opens the item's page. */
export const getMediaDetailAction = ({ shortCode = '' }: { shortCode?: string }): ShellAction => ({
  handler: EActionHandlers.NativeShell,
  moduleCommand: { route: `/media/d/${shortCode}` },
});

import { useReader } from '~/auth/useReader';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';

/** What can be played of a media item. Feeds are never changed in place. */
export interface MediaPlaylistFeed {
  playlist: {
    /** The item's live stream, if it has one. */
    broadcast?: {
      start_at: string;
      chat?: { enabled?: boolean };
      _links?: { self?: { href?: string } };
    } | null;
    media?: { format?: string }[];
  }[];
}

/** Loads the playlist at an address. Shows the stored copy first. */
export function usePlaylist(url?: string, authProviderId?: string) {
  const { read } = useReader(authProviderId, { isOpenToGuests: true });
  return useLoad(
    url && ['playlist', url, authProviderId],
    async (options, url) => {
      const body = bodyOf(await read<MediaPlaylistFeed>({ url, revalidate: true, ...options }));
      return Array.isArray(body?.playlist) ? body : undefined;
    },
    { storedFirst: true, keepsLast: false, retries: true },
  );
}

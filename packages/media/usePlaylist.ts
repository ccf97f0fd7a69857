import { useReader } from '~/auth/useReader';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';

/** The playlist of a media item. Never mutate it: several components share it. */
export interface MediaPlaylistFeed {
  playlist: {
    /** Of the media item. */
    short_code?: string;
    /** The item's live stream, if it has one. */
    broadcast?: {
      start_at: string;
      chat?: { enabled?: boolean };
      _links?: { self?: { href?: string } };
    } | null;
    media?: { format?: string }[];
  }[];
}

/** Loads a playlist. Returns the stored copy first. */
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

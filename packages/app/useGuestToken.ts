import { useLoad } from '~/kit/loading/useLoad';
import { getGuestToken } from '~/service/guestToken';

const guestTokenCheckMs = 60_000;

/** The token for reading public content: at first the last one, then always one that lives. */
export const useGuestToken = (appKey: string) =>
  useLoad(
    ['guest-token', appKey],
    async ({ getFromCache }) => (await getGuestToken({ getFromCache })) || undefined,
    { storedFirst: true, isPublic: true, every: guestTokenCheckMs },
  );

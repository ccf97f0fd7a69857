import { useLoad } from '~/kit/loading/useLoad';
import { getGuestToken } from '~/service/guestToken';

const guestTokenCheckMs = 60_000;

/** The token for reading public content: first the stored one, then always a valid one. */
export const useGuestToken = (appKey: string) =>
  useLoad(
    ['guest-token', appKey],
    async ({ getFromCache }) => (await getGuestToken({ getFromCache })) || undefined,
    { storedFirst: true, isPublic: true, retries: true, every: guestTokenCheckMs },
  );

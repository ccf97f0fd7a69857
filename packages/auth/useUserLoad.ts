import { LoadError } from '~/kit/loading/bodyOf';
import type { LoadKey, NoKey, PartsOf } from '~/kit/loading/loader';
import { type Options, useLoad } from '~/kit/loading/useLoad';

import { useUserToken } from './useUserToken';

/** Spread this into the service operation that the loader calls. */
export interface UserRead {
  token: string;
  signal: AbortSignal;
}

/**
 * Loads data that only a signed-in user can see, as `useLoad` does, with the user's token:
 *
 *     const event = useUserLoad(id && ['group-event', id], async (read, id) =>
 *       jsonOf(await GroupsService.GetGroupEvent({ id, ...read })),
 *     );
 *
 * It fails with the status 401 if nobody is signed in. For data that guests can see too, use `useLoad`.
 */
export function useUserLoad<Key extends LoadKey, Data>(
  key: Key | NoKey,
  load: (read: UserRead, ...parts: PartsOf<Key>) => Promise<Data | undefined>,
  options?: Omit<Options<Data>, 'storedFirst' | 'isPublic'>,
) {
  const getToken = useUserToken();
  return useLoad(
    key,
    async ({ signal }, ...parts: PartsOf<Key>) => {
      const token = await getToken();
      if (!token) throw new LoadError({ status: 401, data: null });
      return load({ token, signal }, ...parts);
    },
    options,
  );
}

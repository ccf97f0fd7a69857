import type { LoadKey, NoKey, PartsOf } from '~/kit/loading/loader';
import { type Options, useLoad } from '~/kit/loading/useLoad';

import { useKioskContext } from './KioskContext';
import { type KioskRead, withKioskToken } from './withKioskToken';

/**
 * Loads data for a screen of the kiosk, as `useLoad` does, with the kiosk's token:
 *
 *     const household = useKioskLoad(id && ['household', id], async (read, id) =>
 *       bodyOf(await PeopleService.GetHousehold({ id, ...read })),
 *     );
 *
 * Another key drops the old data at once, so that nobody sees the family that came before. Pass
 * `keepsLast` only for pages of the staff.
 */
export function useKioskLoad<Key extends LoadKey, Data>(
  key: Key | NoKey,
  load: (read: KioskRead, ...parts: PartsOf<Key>) => Promise<Data | undefined>,
  options: Pick<Options<Data>, 'every' | 'maxAge' | 'retries' | 'keepsLast'> = {},
) {
  const kiosk = useKioskContext();
  return useLoad(
    kiosk.token ? key : undefined,
    ({ signal }, ...parts: PartsOf<Key>) =>
      withKioskToken(kiosk, signal, read => load(read, ...parts)),
    { keepsLast: false, ...options },
  );
}

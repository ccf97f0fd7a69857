/*
 * Loads profiles by their ids for the organization of the app.
 */
import { bodyOf } from '~/kit/loading/bodyOf';
import { useShellContext } from '~/kit/ShellContext';
import { PeopleService } from '~/service/PeopleService';

import { useKioskLoad } from '../useKioskLoad';

/** The people with these ids, in the service's order. */
export function useProfiles(ids: string[] = []) {
  const { orgKey } = useShellContext().app;
  // The joined ids, such as "evelyn,ruth", are both part of the key and the filter. Without ids
  // the key is false.
  return useKioskLoad(
    ids.length > 0 && ['profiles', orgKey, ids.join(',')],
    async (read, orgKey, ids) => {
      const filters = [['id', ids] as const, ['org_key', orgKey] as const];
      return bodyOf(await PeopleService.GetProfiles({ ...read, filters }))?._embedded?.profiles;
    },
  );
}

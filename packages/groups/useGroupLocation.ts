/*
 * Loads the meeting place whose id is embedded in the group, with the user's token if there is one
 * and otherwise as a guest.
 */
import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';

import type { Group } from './groupRecords';
import { GroupsService } from './services/GroupsService';

/** The place where a group meets. Waits while the group has none. */
export function useGroupLocation(group: Pick<Group, '_embedded'>) {
  const { getValidatedUserToken } = useValidatedUserToken();
  const id = group._embedded?.location?.id;
  // The id is part of the key, so a group that gets another place loads that one.
  return useLoad(
    id && ['group-location', id],
    async ({ signal }, id) => {
      // Fetched inside the loader, so each load asks for the token anew.
      const token = await getValidatedUserToken();
      return jsonOf(await GroupsService.GetGroupLocation({ id, token, signal }));
    },
    { keepsLast: false },
  );
}

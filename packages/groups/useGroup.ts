import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { ChatService, isSuccess } from '~/chatCore/service/ChatService';
import { getSystemState } from '~/chatCore/store/chatStore';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { LoadError } from '~/kit/loading/bodyOf';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';

import type { Group } from './groupRecords';
import { GroupsService } from './services/GroupsService';

/** The group that a chat channel belongs to. Some channels have none. */
async function findGroupId(channelUrl: string): Promise<string | undefined> {
  const filters: [string, string][] = [['app_key', getSystemState().appKey]];
  const result = await ChatService.getOne('channel', channelUrl, filters);
  const { status, isFromNetwork } = result;
  if (!isSuccess(result)) throw new LoadError({ status, isFromNetwork, data: null });
  if (!result.data?.id) throw new Error('The response is not a channel');
  return result.data.resource_uuid;
}

/** Reads a group, as a guest if there is no token. */
export async function loadGroup(request: Parameters<typeof GroupsService.GetGroup>[0]) {
  const group = jsonOf(await GroupsService.GetGroup(request));
  if (!group.id) throw new Error('The response is not a group');
  return group;
}

interface GroupIds {
  /** The full url of the group's channel. */
  channelId?: string;
  groupId?: string;
}

/**
 * Loads a group by its own id or by its chat channel. The data are null for a channel without a group.
 * After a change call `invalidate('group')`.
 */
export function useGroup({ channelId, groupId }: GroupIds) {
  const { getValidatedUserToken } = useValidatedUserToken();
  const load = useLoad(
    (groupId || channelId) && ['group', groupId, channelId],
    async ({ signal }): Promise<Group | null> => {
      const id = groupId ?? (await findGroupId(channelId!));
      if (!id) return null;
      return loadGroup({ id, token: await getValidatedUserToken(), signal });
    },
    { keepsLast: false },
  );
  useOnReturn(load.reload);
  return load;
}

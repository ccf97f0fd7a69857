import { useUserLoad } from '~/auth/useUserLoad';
import { GroupsService } from '~/groups/services/GroupsService';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useShellContext } from '~/kit/ShellContext';

/** Whether the user is a member of a group. Sends nothing for guests, or without an id. */
export function useIsGroupMember(groupId?: string) {
  const { tokens, user } = useShellContext();
  const userId = tokens.user && user?.id;
  const { data } = useUserLoad(
    groupId && userId && ['group', 'is-member', groupId, userId],
    async (read, _, id, userId) => {
      const group = jsonOf(await GroupsService.GetGroup({ id, ...read }));
      return (group._embedded?.['group-members'] ?? []).some(
        member =>
          member._embedded?.['end-user']?.id === userId && member.messaging_status !== 'invited',
      );
    },
    { keepsLast: false },
  );
  return data ?? false;
}

/*
 * Loads the members and the invited people of a channel into the chat store and returns the
 * members from there, with the load beside them for its status.
 */
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { memberListSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { getInvitedList, getMemberList } from '~/chatCore/store/memberActions';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { useLoad } from '~/kit/loading/useLoad';

/** The members of the open conversation. They load again when somebody comes, goes or gets a role. */
export function useMembers(channel: GroupChannel) {
  const dispatch = useDispatch<ChatDispatch>();
  const load = useLoad(['channel-people', channel.url], async (_, url) => {
    // Both requests start together. Only a falsy result for the members counts as a failure here;
    // one for the invited is ignored.
    const lists = [dispatch(getMemberList(url)), dispatch(getInvitedList(url))];
    const [hasMembers] = await Promise.all(lists);
    if (!hasMembers) throw new Error('The members could not be loaded');
    return true;
  });
  // Joins ids and roles into one string, so that changes are found by content and not by array
  // identity.
  useOnChange(channel.members.map(({ userId, role }) => `${userId} ${role}`).join(), load.reload);
  return { members: useSelector(memberListSelector), load };
}

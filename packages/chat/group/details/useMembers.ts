import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';

import { memberListSelector } from '../../store/chatSelectors';
import type { ChatDispatch } from '../../store/chatStore';
import { getInvitedList, getMemberList } from '../../store/memberActions';

/** The members of the open conversation. They load again when somebody comes, goes or gets a role. */
export function useMembers({ url, members }: GroupChannel) {
  const dispatch = useDispatch<ChatDispatch>();
  const version = members.map(({ userId, role }) => `${userId} ${role}`).join();
  useEffect(() => {
    void dispatch(getMemberList(url));
    void dispatch(getInvitedList(url));
  }, [dispatch, url, version]);
  return useSelector(memberListSelector);
}

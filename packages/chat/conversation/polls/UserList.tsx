/*
 * Loads the users for a list of ids and shows a row for each one that comes back. Until then, and
 * after a failed load, the list is empty.
 */
import debug from 'debug';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';

import type { GroupUser } from '~/chatClient/GroupChannel';
import { sbGetUsersById } from '~/chatCore/sdk/channelFunctions';
import { channelSelector } from '~/chatCore/store/chatSelectors';

import { MemberListRow } from '../../components/MemberListRow';

const log = debug('keld:chat:screen:PollResultModal');

/** The people with these ids. They load once: later votes don't change the list. */
export function UserList({ userIds }: { userIds: string[] }) {
  const channel = useSelector(channelSelector);
  // The state keeps the array of the first render. With `userIds` as the dependency, a new array
  // with the same ids would load everybody again.
  const [firstIds] = useState(userIds);
  const [users, setUsers] = useState<GroupUser[]>([]);

  useEffect(() => {
    sbGetUsersById(firstIds).then(setUsers, error => log('Could not get users by ID: ', error));
  }, [firstIds]);

  return users.map(user => <MemberListRow key={user.userId} member={user} channel={channel} />);
}

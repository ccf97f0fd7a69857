import debug from 'debug';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';

import { sbGetUsersById } from '~/chatCore/sdk/channelFunctions';
import { userIdSelector } from '~/chatCore/store/chatSelectors';

const log = debug('umo:chat:components:ReactionBubble');

/** For example "👍 Ann, Ben and you". The names load when this is shown. */
export function ReactionNames({ emoji, userIds }: { emoji: string; userIds: string[] }) {
  const userId = useSelector(userIdSelector);
  const [names, setNames] = useState<string[]>([]);
  const others = userIds.filter(id => id !== userId).join();

  useEffect(() => {
    if (!others) return;
    sbGetUsersById(others.split(',')).then(
      users => setNames(users.map(({ nickname }) => nickname)),
      error => log('Could not get users by ID: ', error),
    );
  }, [others]);

  const hasReacted = userIds.includes(userId ?? '');
  if (!others) return <>{emoji} You</>;
  return (
    <>
      {emoji} {names.join(', ')}
      {hasReacted && names.length > 0 && ' and you'}
    </>
  );
}

/*
 * Writes out who gave a reaction, loading the nicknames of the others by their ids. Until these
 * arrive, or if loading fails, only the emoji is shown; when the user is the only one, nothing has
 * to load.
 */
import debug from 'debug';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';

import { sbGetUsersById } from '~/chatCore/sdk/channelFunctions';
import { userIdSelector } from '~/chatCore/store/chatSelectors';

const log = debug('umo:chat:components:ReactionBubble');

/** For example "👍 Ann, Ben and you". The names load when this is shown. */
export function ReactionNames({ emoji, userIds }: { emoji: string; userIds: string[] }) {
  const { t } = useTranslation('messaging');
  const userId = useSelector(userIdSelector);
  const [names, setNames] = useState<string[]>([]);
  // Joined into a string so that the effect compares by value: a new array with the same ids
  // doesn't load again. For the ids a, me and b it is "a,b".
  const others = userIds.filter(id => id !== userId).join();

  useEffect(() => {
    if (!others) return;
    sbGetUsersById(others.split(',')).then(
      users => setNames(users.map(({ nickname }) => nickname)),
      error => log('Could not get users by ID: ', error),
    );
  }, [others]);

  const shown = names.join(', ');
  // Waits for the names, because "and you" without them would be half a sentence.
  const isWithUser = userIds.includes(userId ?? '') && names.length > 0;
  if (!others)
    return (
      <>
        {emoji} {t('you')}
      </>
    );
  return (
    <>
      {emoji} {isWithUser ? t('namesAndYou', { names: shown }) : shown}
    </>
  );
}

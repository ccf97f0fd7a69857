/*
 * Loads the users behind each reaction to a message and lists their names beside the emoji.
 * `loadPeople` sends one request per reaction and sorts the results; the component shows a loader
 * until they are there, and an error text if nothing came back.
 */
import debug from 'debug';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { GroupMessage, GroupUser, Reaction } from '~/chatClient/GroupChannel';
import { sbGetUsersById } from '~/chatCore/sdk/channelFunctions';
import { KitLoader, KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';

import { isVote } from '../conversation/polls/pollVotes';

const log = debug('keld:chat:components:MessageActionSheet');

interface People {
  emoji: string;
  users: GroupUser[];
}

/**
 * A failed request is logged and becomes an empty array, which `flat` removes. If one of three
 * requests fails, the other two emojis are still shown, and the promise does not reject because of
 * it.
 */
async function loadPeople(reactions: readonly Reaction[]) {
  const requests = reactions.map(({ key, userIds }) =>
    sbGetUsersById(userIds).then(
      (users): People[] => [{ emoji: key, users }],
      error => {
        log('Could not get users by ID: ', error);
        return [];
      },
    ),
  );
  const found = (await Promise.all(requests)).flat();
  // Sorting in place is fine, as `flat` has made a new array. Emojis with equally many people keep
  // the order of the reactions.
  return found.sort((a, b) => b.users.length - a.users.length);
}

/** Who has reacted to a message, for each emoji. The one with the most people comes first. */
export function ReactionPeople({ message }: { message: GroupMessage }) {
  const { t } = useTranslation('messaging');
  // Votes in a poll are stored as reactions too, and are left out. The selection is made on the
  // first render, so later reactions neither change the list nor start new requests.
  const [shownReactions] = useState(() => message.reactions.filter(reaction => !isVote(reaction)));
  const [people, setPeople] = useState<People[]>();

  useEffect(() => {
    void loadPeople(shownReactions).then(setPeople);
  }, [shownReactions]);

  // Undefined means that the requests are still running, an empty array that they gave nothing to
  // show.
  if (!people) return <KitLoader />;
  if (!people.length) return <KitText center>{t('errorMessage')}</KitText>;
  // The badge counts the users that were loaded, not the ids in the reaction, and is left out for
  // a single person.
  return (
    <View style={styles.list}>
      {people.map(({ emoji, users }) => (
        <View key={emoji} style={styles.row}>
          <View>
            <KitText fontSize={32} lineHeight={40}>
              {emoji}
            </KitText>
            {users.length > 1 && (
              <View style={[styles.badge, KitShadow.s]}>
                <KitText bold fontSize={12} lineHeight={16} color={KitColors.N900}>
                  {users.length}
                </KitText>
              </View>
            )}
          </View>
          <KitText color={KitColors.N900} style={styles.names}>
            {users.map(({ nickname }) => nickname).join(', ')}
          </KitText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: KitSpacing.l },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.l },
  names: { flex: 1 },
  badge: {
    position: 'absolute',
    top: -4,
    right: -10,
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N0,
  },
});

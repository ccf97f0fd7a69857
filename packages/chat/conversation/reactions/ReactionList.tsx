/*
 * Shows a row of bubbles for the emoji reactions of a message. Poll votes are stored as reactions
 * too, so they are taken out first; what remains, or a single invitation for a prayer request,
 * becomes the bubbles. `isShown` is shared with each bubble by reference and tells it whether to
 * animate its entry.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { readMessageData } from '~/chatCore/sdk/messageData';
import { userIdSelector } from '~/chatCore/store/chatSelectors';
import { KitSpacing } from '~/kit/tokens';

import { isVote } from '../polls/pollVotes';
import { ReactionBubble } from './ReactionBubble';

interface ReactionListProps {
  message: GroupMessage;
  /** Invites the first reaction. */
  prayerRequest?: boolean;
  disabled?: boolean;
}

/** The reactions to a message, with the number of people who gave each. */
export function ReactionList({ message, prayerRequest = false, disabled }: ReactionListProps) {
  const userId = useSelector(userIdSelector);
  // only reactions that are added later appear with an animation
  const isShown = useRef(false);
  // This effect runs after the layout effects of the first bubbles, so those still read false and
  // appear at once.
  useEffect(() => void (isShown.current = true), []);

  // `filter` makes a new array, so the `push` below doesn't add the invitation to the message
  // itself.
  const reactions = message.reactions.filter(reaction => !isVote(reaction));
  if (!reactions.length && prayerRequest) {
    const { isAnswered, answeredId } = readMessageData(message);
    reactions.push({ key: isAnswered || answeredId ? '👏' : '🙏', userIds: [] });
  }
  if (!reactions.length) return null;
  return (
    <View style={styles.list}>
      {reactions.map(({ key, userIds }) => (
        <ReactionBubble
          key={key}
          emoji={key}
          userIds={userIds}
          isSelected={userIds.includes(userId ?? '')}
          animates={isShown}
          message={message}
          disabled={disabled}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.xs, marginTop: KitSpacing.s },
});

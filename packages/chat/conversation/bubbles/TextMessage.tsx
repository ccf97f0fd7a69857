/*
 * Renders a message's text through ParsedMessage, adding one rule for each mentioned user.
 */
import type { GroupMessage } from '~/chatClient/GroupChannel';
import { mentionsOf } from '~/chatClient/messageLinks';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { ParsedMessage } from './ParsedMessage';

/** A text, with the mentioned people in bold. */
export function TextMessage({ message }: { message: GroupMessage }) {
  const colors = useSchemeColors();
  // Without mentioned users the list is empty, and only ParsedMessage's own rules apply.
  const mentions = (message.mentionedUsers ?? []).map(({ nickname }) => mentionsOf(nickname));
  return (
    <ParsedMessage color={colors.textStrong} parsed={mentions}>
      {message.message}
    </ParsedMessage>
  );
}

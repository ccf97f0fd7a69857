/*
 * Draws one thread as a group, with a button below that leaves opening the thread to the parent.
 * `isExpanded` only ever turns from false to true, so an opened group stays open for as long as it
 * is mounted.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { KitButton, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Message } from '../conversation/rows/Message';

interface ThreadGroupProps {
  /** Oldest first. */
  thread: GroupMessage[];
  onOpenThread(): void;
}

/** The first message of a thread and its last two. The others show after a press. */
export function ThreadGroup({ thread, onOpenThread }: ThreadGroupProps) {
  const { t } = useTranslation('messaging');
  const [isExpanded, setExpanded] = useState(false);
  // Leaves out index 0 and the last two. Of six messages, indexes 1 to 3 are hidden and the line
  // offers 3 more replies; with three messages or fewer the slice is empty and the line does not
  // appear.
  const hidden = isExpanded ? [] : thread.slice(1, -2);
  // `includes` compares objects, which works because `hidden` is cut from the same list. The
  // thread must hold at least one message, since `row(first)` reads its id.
  const [first, ...rest] = thread.filter(message => !hidden.includes(message));
  const row = (message: GroupMessage) => (
    <Message
      key={message.messageId}
      message={message}
      showReactions={false}
      showThreads={false}
      showDate
      disabled
    />
  );
  return (
    <View style={styles.group}>
      {row(first)}
      {hidden.length > 0 && (
        <KitTouchable role="button" noRadius onPress={() => setExpanded(true)}>
          <KitText semiBold color={KitColors.brand} style={styles.more}>
            {t('moreReplies', { count: hidden.length })}
          </KitText>
        </KitTouchable>
      )}
      {rest.map(row)}
      <View style={styles.reply}>
        <KitButton small secondary title={t('replyInThread')} onPress={onOpenThread} />
      </View>
    </View>
  );
}

/** Where the texts of the messages begin. */
const textStart = KitSpacing.l + 40 + KitSpacing.m;

const styles = StyleSheet.create({
  group: { paddingVertical: KitSpacing.m, borderBottomWidth: 1, borderColor: KitColors.N100 },
  more: { paddingVertical: KitSpacing.s, paddingLeft: textStart },
  reply: { alignItems: 'flex-start', paddingTop: KitSpacing.s, paddingLeft: textStart },
});

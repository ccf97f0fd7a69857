/*
 * Adds a note to a reply that belongs to a thread and to the channel, and chooses it by where the
 * reply is being shown. In a thread the `sentToChannel` flag leads to a short line; in the channel
 * the `inChannel` flag leads to a line with a quote. The quoted message isn't a prop: it comes
 * from `ChatContext`, where `ReplyView` reads it too. In all other cases nothing is drawn.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { readMessageData } from '~/chatCore/sdk/messageData';
import { appTitleSelector, isDirectSelector } from '~/chatCore/store/chatSelectors';
import { KitText } from '~/kit/KitComponents';
import { ItemBoundary } from '~/kit/lists/ItemBoundary';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { useChatContext } from '../ChatContext';
import type { PersonProps } from './PersonProps';
import { ReplyView } from './ReplyView';
import { senderOf } from './senderOf';
import { Username } from './Username';

/**
 * `user` is left out because the quote names the sender of the replied message, who is found with
 * `senderOf`, and not the sender of the reply.
 */
interface AlsoSentToChannelProps extends Omit<PersonProps, 'user' | 'disabled'> {
  message: GroupMessage;
  isInThread: boolean;
  showDate: boolean;
}

/**
 * Says that a reply is both in a thread and in the channel. In the channel it also quotes the message
 * that was replied to.
 */
export function AlsoSentToChannel({
  message,
  isInThread,
  showDate,
  onReport,
  onBlock,
}: AlsoSentToChannelProps) {
  const { t } = useTranslation('messaging');
  const isDirect = useSelector(isDirectSelector);
  const appTitle = useSelector(appTitleSelector);
  const colors = useSchemeColors();
  const { repliedMessage } = useChatContext();
  const { sentToChannel, inChannel } = readMessageData(message);

  if (isInThread) {
    if (!sentToChannel) return null;
    const note = isDirect ? 'annotationAlsoSentAsDirectMessage' : 'annotationAlsoSentToChannel';
    return <KitText fontSize={12}>{t(note)}</KitText>;
  }
  // Both are needed: the flag is part of the reply's own data, while the context may hold no
  // replied message, and then there is nothing to quote.
  if (!inChannel || !repliedMessage) return null;
  return (
    <View style={styles.note}>
      <KitText fontSize={12}>{t('annotationRepliedInThread')}</KitText>
      <View style={[styles.quote, { borderColor: colors.border }]}>
        <Username
          onReport={onReport}
          onBlock={onBlock}
          user={senderOf(repliedMessage, appTitle)}
          time={repliedMessage.createdAt}
          isRelative={showDate}
          isQuote
        />
        <ItemBoundary item={repliedMessage} label="message">
          <ReplyView />
        </ItemBoundary>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { maxWidth: '100%' },
  quote: {
    marginVertical: KitSpacing.xs,
    paddingLeft: KitSpacing.s,
    borderLeftWidth: 3,
  },
});

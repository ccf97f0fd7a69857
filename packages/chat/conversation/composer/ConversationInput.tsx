import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';

import { reopen, sendDraft } from '~/chatClient/composer/draft';
import type { GroupChannel } from '~/chatClient/GroupChannel';
import { sbIsConnected } from '~/chatCore/sdk/userFunctions';
import {
  currentMessagesSelector,
  sendToChannelSelector,
  userIdSelector,
} from '~/chatCore/store/chatSelectors';
import { setSendToChannel } from '~/chatCore/store/chatSlice';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import {
  endTyping,
  findArrived,
  getReplyData,
  sendTextMessage,
  startTyping,
} from '~/chatCore/store/messageActions';
import { useChannelName } from '~/chatCore/useChannelName';
import { KitSnack } from '~/kit/KitComponents';
import { useIsInView } from '~/kit/navigation/useIsInView';

import type { MessageActions } from '../../actions/useMessageActions';
import { draftKeyOf, draftOf, setDraft, useArrivedMessages, useDraft } from './drafts';
import { MessageInput } from './MessageInput';

interface ConversationInputProps extends Pick<
  MessageActions,
  'editedMessage' | 'cancelEditing' | 'confirmEditing'
> {
  channel: GroupChannel;
  /** In a thread: the id of its first message. */
  parentMessageId?: number;
  /** Called when the user writes or sends something. */
  onWrite(action: 'typed' | 'sent'): void;
}

/** The field of a conversation. Nothing that was written is lost before it is sent. */
export function ConversationInput({
  channel,
  parentMessageId = 0,
  editedMessage,
  cancelEditing,
  confirmEditing,
  onWrite,
}: ConversationInputProps) {
  const { t } = useTranslation('liveChat');
  const dispatch = useDispatch<ChatDispatch>();
  const sendToChannel = useSelector(sendToChannelSelector);
  const notifyTyping = useTypingStatus(channel);

  // an edit has its own text, so that the draft is there again afterwards
  const draftKey = draftKeyOf(useSelector(userIdSelector), channel.url, parentMessageId);
  const key = editedMessage ? `${draftKey}/${editedMessage.messageId}` : draftKey;
  const text = useDraft(key, editedMessage?.message);

  // only now, because the cursor would jump while the user writes
  const isInView = useIsInView();
  useEffect(() => {
    if (isInView) draftOf(draftKey).change(reopen);
  }, [isInView, draftKey, key]);

  useArrivedMessages(draftKey, useSelector(currentMessagesSelector));

  function change(newText: string) {
    setDraft(key, newText, editedMessage ? undefined : text);
    notifyTyping(newText);
    onWrite('typed');
  }

  function send(mentionedUserIds: string[]) {
    onWrite('sent');
    if (!text.trim()) return;
    const showFailure = () => KitSnack.show(t('messageNotSent'));
    if (!sbIsConnected()) return showFailure();
    const reply = dispatch(getReplyData(channel)); // the user may open a thread during the next request
    void sendDraft(draftOf(draftKey), {
      findArrived: reqIds => dispatch(findArrived(channel, reqIds)),
      async sendText(sentText) {
        notifyTyping('');
        let reqId: string | undefined;
        const options = { reply, onPending: (id?: string) => (reqId = id) };
        const message = sendTextMessage(channel, sentText, mentionedUserIds, options);
        return (await dispatch(message)) ? undefined : { text: sentText, reqId };
      },
      showFailure,
    });
  }

  async function confirm() {
    if (await confirmEditing(text)) setDraft(key, undefined);
  }

  function cancel() {
    setDraft(key, undefined);
    cancelEditing();
  }

  return (
    <MessageInput
      value={text}
      onChangeText={change}
      onSendPress={send}
      isEditing={Boolean(editedMessage)}
      textChanged={editedMessage?.message !== text}
      onConfirmEditingPress={() => void confirm()}
      onCancelEditingPress={cancel}
      isThread={parentMessageId > 0}
      channelName={useChannelName(channel)}
      isInConversation
      onToggleSendToChannel={() => dispatch(setSendToChannel(!sendToChannel))}
    />
  );
}

/** The chat service forgets after some seconds that somebody is typing. */
const typingMs = 3000;

/** Returns a function that tells the others whether the user is typing. */
function useTypingStatus(channel: GroupChannel) {
  const dispatch = useDispatch<ChatDispatch>();
  const toldAt = useRef(0);
  return (text: string) => {
    if (!sbIsConnected()) return;
    if (!text) {
      toldAt.current = 0;
      void dispatch(endTyping(channel));
    } else if (Date.now() - toldAt.current > typingMs) {
      toldAt.current = Date.now();
      void dispatch(startTyping(channel));
    }
  };
}

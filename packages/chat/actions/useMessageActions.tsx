/*
 * Connects the menu of a message with everything its items do, and holds the state they share: the
 * selected message, the open dialog and the message being edited. A press on a row goes through
 * `select`, which stores the message and opens a dialog; the chosen item then runs its entry in
 * `actions` with that message. Most entries close the menu first and do the rest afterwards. The
 * caller has to render `overlays`, or none of the dialogs appear, and passes the text of an edit
 * to `confirmEditing`.
 */
import debug from 'debug';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel, GroupMessage, GroupUser } from '~/chatClient/GroupChannel';
import { getShortChannelUrl } from '~/chatCore/channelText';
import { MessageType } from '~/chatCore/messagingEnums';
import { userIdSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { updateMessageType, updateTextMessage } from '~/chatCore/store/messageActions';
import { sbToggleReaction } from '~/chatCore/store/toggleReaction';
import { KitModal, KitSnack } from '~/kit/KitComponents';
import { useDialogs } from '~/kit/overlays/useDialogs';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { playHaptic } from '~/kit/touch/haptics';
import { copyToClipboard } from '~/kit/utilities/copyToClipboard';

import { chatConstants } from '../chatConstants';
import type { ChatContextValue } from '../conversation/ChatContext';
import { useOpenThread } from '../conversation/rows/useOpenThread';
import type { ReportReason } from '../dialogs/ReportDialog';
import { ReportMessageModal } from '../dialogs/ReportMessageModal';
import { usePersonActions } from '../dialogs/usePersonActions';
import { useChatNavigation } from '../navigation/useChatNavigation';
import { getMenu, type MenuPlace, type MessageAction } from './menuItems';
import { MessageActionSheet } from './MessageActionSheet';
import { ReactionPeople } from './ReactionPeople';
import { useDeleteMessage } from './useDeleteMessage';

const log = debug('umo:chat:screen:ChatScreen');

/** What people can do with the messages of a conversation. */
export interface MessageActions {
  /** The handlers for the presses on a message. */
  rowHandlers(message: GroupMessage): Omit<ChatContextValue, 'repliedMessage' | 'answeredPrayer'>;
  onReport(user: GroupUser): void;
  onBlock(user: GroupUser): void;
  /** The message whose text the user is changing. */
  editedMessage?: GroupMessage;
  cancelEditing(): void;
  /** Saves the text of the edited message. Resolves to whether that worked. */
  confirmEditing(text: string): Promise<boolean>;
  /** The menu of a message, and all dialogs. */
  overlays: ReactNode;
}

interface Conversation {
  channel: GroupChannel | null;
  place: MenuPlace;
}

/** The menu of a message or a person, and all that it can do. */
export function useMessageActions({ channel, place }: Conversation): MessageActions {
  const { t } = useTranslation(['messaging', 'liveChat']);
  const dispatch = useDispatch<ChatDispatch>();
  const userId = useSelector(userIdSelector);
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  const chat = useChatNavigation();
  const openThread = useOpenThread();
  const dialogs = useDialogs<'menu' | 'reactions' | 'reportMessage'>();
  // stays while a dialog closes, so that its content doesn't disappear too early
  const [message, setMessage] = useState<GroupMessage>();
  const person = usePersonActions(channel);
  const [editedMessage, setEditedMessage] = useState<GroupMessage>();

  const showError = () => KitSnack.show(t('messaging:errorMessage'));
  // Compares ids inside the state update, so that a slow request ends only its own edit. If
  // message 7 is still being saved when the user starts to edit message 9, the answer for 7 leaves
  // 9 open.
  const stopEditing = ({ messageId }: GroupMessage) =>
    setEditedMessage(edited => (edited?.messageId === messageId ? undefined : edited));

  const deletion = useDeleteMessage({
    channel,
    isPrayerList: place === 'prayers',
    // Closes the menu after a failure too, but ends the edit only if the message is really gone.
    // After a failed deletion the user can go on editing.
    onDone(deleted, isDeleted) {
      dialogs.close();
      if (isDeleted) stopEditing(deleted);
    },
  });

  // The type demands a handler for each item of the menu. `delete` is the one that leaves the menu
  // open while it asks; `onDone` above closes it after the attempt.
  const actions: Record<MessageAction, (selected: GroupMessage) => void> = {
    // Navigates only from the callback of `close`, once the menu has gone, so that the new screen
    // doesn't open while a dialog is still closing.
    answer: ({ messageId }) =>
      dialogs.close(() =>
        chat.open(chatConstants.PRAYER_REQUEST_SCREEN, {
          channelId: getShortChannelUrl(channel?.url),
          prayerRequest: messageId,
        }),
      ),
    reply: selected => dialogs.close(() => openThread(selected)),
    // later, because the menu gives the focus back when it has closed
    edit: selected => dialogs.close(() => setEditedMessage(selected)),
    delete: deletion.ask,
    async copy(selected) {
      dialogs.close();
      if (await copyToClipboard(selected.message)) KitSnack.show(t('messaging:textCopied'));
      else showError();
    },
    // Needs no argument, because the report dialog takes its message from the same `message` state
    // as the menu. Replacing waits for the menu to close before the next dialog opens.
    report: () => dialogs.replaceBy('reportMessage'),
    async convert({ messageId }) {
      dialogs.close();
      const isChanged = await dispatch(updateMessageType(channel, messageId, MessageType.Prayer));
      if (!isChanged) showError();
    },
  };

  // Closes the menu even when the channel or the user id is missing; then no reaction is sent.
  async function toggleReaction(selected: GroupMessage, emoji: string) {
    dialogs.close();
    if (channel && userId) await sbToggleReaction(channel, selected, emoji, userId);
  }

  async function reportMessage(reported: GroupMessage, reason: ReportReason) {
    dialogs.close();
    try {
      await channel!.reportMessage(reported, reason, '');
      KitSnack.show(t('messaging:messageReported'));
    } catch (error) {
      log('Could not report message: ', error);
      KitSnack.show(t('messaging:reportMessageError'));
    }
  }

  // Returns false whenever the edit isn't finished: nothing is being edited, the text is blank or
  // saving failed. In the last two cases `editedMessage` stays set.
  async function confirmEditing(text: string) {
    if (!editedMessage) return false;
    // Emptying a message counts as a wish to delete it. A text of two spaces is trimmed to
    // nothing, so the user is asked; a confirmed deletion then ends the edit through `onDone`, and
    // cancelling leaves it open.
    if (!text.trim()) {
      deletion.ask(editedMessage);
      return false;
    }
    const isSaved = await dispatch(updateTextMessage(channel, editedMessage.messageId, text));
    if (isSaved) stopEditing(editedMessage);
    else KitSnack.show(t('liveChat:messageNotSent'));
    return isSaved;
  }

  // Sets the message together with the dialog, because the overlays are rendered only when there
  // is a message, and each dialog shows whichever was selected last.
  const select = (selected: GroupMessage, dialog: 'menu' | 'reactions') => {
    playHaptic('light');
    setMessage(selected);
    dialogs.open(dialog);
  };

  // Taken out because `KitModal` names its props differently: the wish to close goes to
  // `setVisible`, and `onHidden` goes to its `onClose`. Without the latter, a callback given to
  // `close` would not run for this dialog.
  const reactions = dialogs.propsOf('reactions');
  return {
    // An undefined handler means that the press does nothing here: for a message without an id,
    // and for people unless the window is small.
    rowHandlers: shown => ({
      // a message that is still being sent has no id, and nothing can be done with it
      handleSelectingMessage: shown.messageId ? () => select(shown, 'menu') : undefined,
      handleSelectingReaction: reacted => select(reacted, 'reactions'),
      handleSelectingUser: isSmall ? person.open : undefined,
    }),
    onReport: person.report,
    onBlock: person.block,
    editedMessage,
    cancelEditing: () => setEditedMessage(undefined),
    confirmEditing,
    overlays: (
      <>
        {message && channel && (
          <>
            <MessageActionSheet
              {...dialogs.propsOf('menu')}
              items={getMenu({ message, channel, place, isOwn: message.sender?.userId === userId })}
              onAction={action => actions[action](message)}
              toggleReaction={emoji => void toggleReaction(message, emoji)}
            />
            <KitModal
              visible={reactions.isVisible}
              setVisible={reactions.onClose}
              onClose={reactions.onHidden}>
              <ReactionPeople message={message} />
            </KitModal>
            <ReportMessageModal
              {...dialogs.propsOf('reportMessage')}
              message={message}
              onReport={reason => void reportMessage(message, reason)}
            />
          </>
        )}
        {deletion.dialog}
        {person.overlays}
      </>
    ),
  };
}

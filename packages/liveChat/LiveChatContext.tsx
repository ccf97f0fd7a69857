/*
 * Keeps which message is selected and which dialog is open, and shares both with the chat through
 * a context. Selecting a message opens its menu; from there, deletion asks for confirmation, in a
 * modal on the web and in a system alert elsewhere. Both ways end in the same guarded deletion,
 * which closes the dialog and clears the selection whether it succeeds or fails.
 */
import debug from 'debug';
import { createContext, type ReactNode, useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { ChatChannel, ChatMessage } from '~/chatClient/ChatClient';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { hostPlatform } from '~/kit/host';
import { kitAlert } from '~/kit/overlays/kitAlert';
import { useShellContext } from '~/kit/ShellContext';

import { DeleteMessageConfirmationModal } from './messages/DeleteMessageConfirmationModal';
import { MessageActionMenu } from './messages/MessageActionMenu';
import { openChannelFunctions } from './session/openChannelFunctions';

const log = debug('umo:liveChat:ChatContext');

interface LiveChatValue {
  /** Whether the user may delete messages and remove people. */
  isOperator: boolean;
  setIsOperator(isOperator: boolean): void;
  /** The message whose menu is open. */
  selectedMessage: ChatMessage | null;
  setSelectedMessage(message: ChatMessage | null): void;
  /** Opens the menu of a message. */
  onMessageSelect(message: ChatMessage): void;
  /** Asks whether to delete the selected message. */
  onDeleteMessage(): void;
  /** Deletes the selected message. */
  confirmDeleteMessage(): void;
}

/**
 * With these defaults, a component outside the provider can still call the functions; nothing
 * happens and nobody is an operator.
 */
const LiveChatContext = createContext<LiveChatValue>({
  isOperator: false,
  setIsOperator() {},
  selectedMessage: null,
  setSelectedMessage() {},
  onMessageSelect() {},
  onDeleteMessage() {},
  confirmDeleteMessage() {},
});

export const useLiveChatContext = () => useContext(LiveChatContext);

interface LiveChatProviderProps {
  openChannel?: ChatChannel;
  children?: ReactNode;
}

/** Lets the operators of a channel delete messages. */
export function LiveChatProvider({ openChannel, children }: LiveChatProviderProps) {
  const { t } = useTranslation('liveChat');
  const { dispatchEvent } = useShellContext();
  const [isOperator, setIsOperator] = useState(false);
  const [selectedMessage, setSelectedMessage] = useState<ChatMessage | null>(null);
  // One value for both dialogs, so the menu and the confirmation are never visible together:
  // opening the second hides the first.
  const [openModal, setOpenModal] = useState<'menu' | 'confirmation'>();
  const { running, run } = useOneAtATime<'deletion'>();

  function onMessageActionClose() {
    setOpenModal(undefined);
    setSelectedMessage(null);
  }

  // Without a selection or a channel this returns at once and leaves the dialogs as they are. The
  // channel is missing until the room has been entered.
  async function confirmDeleteMessage() {
    if (!selectedMessage || !openChannel) return;
    try {
      // Awaited, so that the web confirmation stays open and shows its progress until the service
      // answers.
      await openChannelFunctions.sbDeleteMessage(openChannel, selectedMessage);
    } catch (error) {
      log('Could not delete message: ', error);
      dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: t('deleteMessageError') });
    }
    // Also reached after a failure: the error is caught above, and the user learns of it from the
    // snackbar, not from the dialog.
    onMessageActionClose();
  }

  function onDeleteMessage() {
    if (hostPlatform === 'web') return setOpenModal('confirmation');
    // The buttons keep the functions of this render, so they delete the message that was selected
    // when the alert opened. Reading value here works although it is declared below, because this
    // runs on a press, after the render has assigned it.
    kitAlert(t('deleteMessageConfirmationTitle'), selectedMessage?.message, [
      {
        text: t('deleteMessageConfirmationCancelButton'),
        style: 'cancel',
        onPress: onMessageActionClose,
      },
      {
        text: t('deleteMessageConfirmationDeleteButton'),
        style: 'destructive',
        onPress: value.confirmDeleteMessage,
      },
    ]);
  }

  const value: LiveChatValue = {
    isOperator,
    setIsOperator,
    selectedMessage,
    setSelectedMessage,
    onMessageSelect(message) {
      setSelectedMessage(message);
      setOpenModal('menu');
    },
    onDeleteMessage,
    // The alert, the modal and the consumers of the context all go through this one wrapper, so a
    // double press can't start a second deletion. Calling the inner function directly would skip
    // that guard.
    confirmDeleteMessage: () => void run('deletion', confirmDeleteMessage),
  };
  return (
    <LiveChatContext value={value}>
      {children}
      <MessageActionMenu
        isVisible={openModal === 'menu'}
        onClose={onMessageActionClose}
        onDeleteMessage={onDeleteMessage}
      />
      <DeleteMessageConfirmationModal
        isVisible={openModal === 'confirmation'}
        onClose={onMessageActionClose}
        onConfirmDeleteMessage={value.confirmDeleteMessage}
        isDeleting={Boolean(running)}
        selectedMessage={selectedMessage}
      />
    </LiveChatContext>
  );
}

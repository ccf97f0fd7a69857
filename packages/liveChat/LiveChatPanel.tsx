/*
 * Enters the room of a channel, follows its messages and people, and draws the header, list and
 * input. Two hooks work in a chain: useRoom yields the room, useOpenChannel reads from it, and a
 * lost channel leads back to the restart of the first. What is learnt on entering, such as the
 * operator role and the open channel, goes up to the parent, which owns the dialogs. Until there
 * is something to show, a loader or an error takes the place of the list.
 */
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { ChatChannel } from '~/chatClient/ChatClient';
import { type DraftKeeper, sendDraft } from '~/chatClient/composer/draft';
import { MessageList } from '~/chatClient/messages/MessageList';
import { PlatformKeyboardSpacer } from '~/kit/forms/PlatformKeyboardSpacer';
import { KitLoader } from '~/kit/KitComponents';
import { isLandscapeOrientation, useDeviceOrientation } from '~/kit/orientation';
import { useShellContext } from '~/kit/ShellContext';
import { useSizeClass, WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitColors } from '~/kit/tokens';
import { transparentHexColor } from '~/kit/utilities/colors';

import { ChatColumn } from './ChatColumn';
import { ChatError } from './ChatError';
import { LiveChatMessageInput } from './composer/LiveChatMessageInput';
import { useLiveChatContext } from './LiveChatContext';
import type { ChatChannelRecord } from './liveStream';
import { LiveChatMessage } from './messages/LiveChatMessage';
import { LiveChatHeader } from './participants/LiveChatHeader';
import { openChannelFunctions } from './session/openChannelFunctions';
import { useOpenChannel } from './session/useOpenChannel';
import { useRoom } from './session/useRoom';

interface LiveChatPanelProps {
  channel?: ChatChannelRecord;
  isSmall: boolean;
  /**
   * Called on every entry, so also after a restart; the parent needs the channel for its list of
   * people and for deletions.
   */
  onSaveOpenChannel(channel: ChatChannel): void;
  openConfirmationModal(isOpen: boolean): void;
  setIsCurrentUserBanned(isBanned: boolean): void;
  setIsCurrentUserOperator(isOperator: boolean): void;
  toggleParticipantsListModal(isOpen: boolean): void;
}

/** The chat of a signed-in user. */
export function LiveChatPanel({
  channel,
  isSmall,
  onSaveOpenChannel,
  openConfirmationModal,
  setIsCurrentUserBanned,
  setIsCurrentUserOperator,
  toggleParticipantsListModal,
}: LiveChatPanelProps) {
  const { t } = useTranslation('liveChat');
  const { dispatchEvent } = useShellContext();
  const { setIsOperator } = useLiveChatContext();
  // Both hooks get this, because a ban can come to light while entering or later in the open
  // channel. It only ever reports true.
  const onBanned = () => setIsCurrentUserBanned(true);

  const { room, failure, isDisabled, restart } = useRoom({
    channelUrl: channel?.chat_client_channel_id,
    onBanned,
    onEnter({ openChannel, userId }) {
      const isOperator = openChannel.isOperator(userId);
      // The role is stored twice: the parent uses it for the actions on people, the context for
      // the actions on messages. Both must be set together, or an operator could do one but not
      // the other.
      setIsCurrentUserOperator(isOperator);
      setIsOperator(isOperator);
      onSaveOpenChannel(openChannel);
    },
  });
  // When the channel is lost, restart enters the room again.
  const { isLoading, hasFailed, messages, people, loadOlder, findArrived, sendMessage } =
    useOpenChannel(room, { onBanned, onLost: restart });

  const { smallestWindowWidth } = useSizeClass();
  const orientation = useDeviceOrientation();
  // An effect event sees the newest window width without being a dependency, so resizing the
  // window alone doesn't close the modals.
  const closeModals = useEffectEvent(() => {
    // Windows that are at least M wide in their smallest measure keep their modals when turned.
    if (smallestWindowWidth >= WindowSizeMin.M) return;
    toggleParticipantsListModal(false);
    openConfirmationModal(false);
  });
  // Also runs on mount, so a chat that starts in landscape on a small window begins with its
  // modals closed.
  useEffect(() => {
    if (isLandscapeOrientation(orientation)) closeModals();
  }, [orientation]);

  function send(draft: DraftKeeper) {
    const notify = (payload: string) => dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload });
    // Checked before the draft is touched, so the text stays in the field while the chat
    // reconnects.
    if (!openChannelFunctions.sbIsConnected()) return notify(t('chatReconnectingMessage'));
    const showFailure = () => notify(t('messageNotSent'));
    // A failure is reported through showFailure, so nothing waits for this promise.
    void sendDraft(draft, { findArrived, sendText: sendMessage, showFailure });
  }

  // after other failures, the old messages stay while the chat tries again
  if (isLoading || failure === 'final') {
    // Chooses between error and loader. While loading with a channel and no failure, all three are
    // falsy and the loader turns; a missing channel shows the error at once, even though isLoading
    // may still be true.
    const isUnavailable = failure || hasFailed || !channel;
    return (
      <ChatColumn isSmall={isSmall}>
        <LiveChatHeader participantCount={0} />
        <View style={styles.centre}>{isUnavailable ? <ChatError /> : <KitLoader />}</View>
      </ChatColumn>
    );
  }
  // The cover lies inside the view of the messages, so while the chat is disabled the header stays
  // usable and the old messages keep their place below the loader. The input is disabled
  // separately.
  return (
    <ChatColumn isSmall={isSmall}>
      <LiveChatHeader
        participantCount={people.count}
        participantsList={people.users}
        openParticipantsList={() => toggleParticipantsListModal(true)}
      />
      <View style={styles.messages}>
        <MessageList
          messages={messages}
          keyOf={({ messageId }) => messageId}
          renderMessage={message => <LiveChatMessage message={message} />}
          label={t('chatHeaderTitle')}
          onEndReached={loadOlder}
        />
        {isDisabled && (
          <View style={[StyleSheet.absoluteFill, styles.centre, styles.cover]}>
            <KitLoader />
          </View>
        )}
      </View>
      <LiveChatMessageInput onSend={send} disabled={isDisabled} messages={messages} />
      <PlatformKeyboardSpacer />
    </ChatColumn>
  );
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  cover: { backgroundColor: transparentHexColor(KitColors.N0, 70) },
  messages: { flex: 1 },
});

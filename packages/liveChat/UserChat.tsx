import debug from 'debug';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { ChatChannel, ParticipantQuery } from '~/chatClient/ChatClient';
import { LoadError } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { BannedUserScreen } from './BannedUserScreen';
import { LiveChatProvider } from './LiveChatContext';
import { LiveChatPanel } from './LiveChatPanel';
import type { ChatChannelRecord } from './liveStream';
import { type LiveChatParticipant, toParticipants } from './participants/LiveChatParticipant';
import { ParticipantActionMenu } from './participants/ParticipantActionMenu';
import { type MenuPosition, ParticipantsListModal } from './participants/ParticipantsListModal';
import { RemoveParticipantConfirmationModal } from './participants/RemoveParticipantConfirmationModal';
import { openChannelFunctions } from './session/openChannelFunctions';

const log = debug('umo:liveChat:App');

const { sbBanUser, sbGetParticipantsList, sbRefreshChannel } = openChannelFunctions;

interface ParticipantsPage {
  participants: LiveChatParticipant[];
  count: number;
  query: ParticipantQuery;
}

/** The chat with its list of people. Its `key` must contain the ids of the user and the channel. */
export function UserChat({ channel, isSmall }: { channel?: ChatChannelRecord; isSmall: boolean }) {
  const { t } = useTranslation('liveChat');
  const { dispatchEvent } = useShellContext();
  const [openChannel, setOpenChannel] = useState<ChatChannel>();
  const [isOperator, setIsOperator] = useState(false);
  const [isBanned, setIsBanned] = useState(false);
  const [isListVisible, setListVisible] = useState(false);
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [isConfirming, setConfirming] = useState(false);
  const [selected, setSelected] = useState<LiveChatParticipant>();
  const [menuPosition, setMenuPosition] = useState<MenuPosition>({});
  /** On large screens, the confirmation opens only after the list has closed. */
  const isConfirmationPending = useRef(false);

  const list = useLoad(
    isListVisible && openChannel && ['liveChatParticipants', openChannel.url],
    async (): Promise<ParticipantsPage> => {
      try {
        await sbRefreshChannel(openChannel!);
        const query = openChannel!.createParticipantListQuery({ limit: 50 });
        const users = await sbGetParticipantsList(query);
        const count = openChannel!.participantCount;
        return { participants: toParticipants(users, openChannel!), count, query };
      } catch (error) {
        throw new LoadError({ status: 0, data: null }, String(error));
      }
    },
    { retries: true },
  );

  async function loadMoreParticipants() {
    if (!list.data) throw new Error('No participant query provided');
    const { query } = list.data;
    return query.hasNext ? toParticipants(await sbGetParticipantsList(query), openChannel!) : [];
  }

  function removeSelected() {
    setMenuOpen(false);
    if (isSmall) return setConfirming(true);
    isConfirmationPending.current = true;
    setListVisible(false);
  }

  function onListHidden() {
    if (isConfirmationPending.current) setTimeout(setConfirming, 0, true);
    isConfirmationPending.current = false;
  }

  function closeConfirmation() {
    setConfirming(false);
    if (!isSmall) setListVisible(true);
  }

  async function onConfirmRemoveParticipant({ userId, nickname }: LiveChatParticipant) {
    closeConfirmation();
    if (!openChannel) return;
    const notify = (payload: string) => dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload });
    try {
      await sbBanUser(userId, openChannel);
    } catch (error) {
      log('Could not remove participant', error);
      return notify(t('removeParticipantErrorMessage'));
    }
    list.reload();
    notify(t('removeParticipantSuccessMessage', { participantNickname: nickname }));
  }

  if (isBanned) return <BannedUserScreen isSmall={isSmall} />;
  return (
    <>
      <LiveChatProvider openChannel={openChannel}>
        <LiveChatPanel
          channel={channel}
          isSmall={isSmall}
          onSaveOpenChannel={setOpenChannel}
          openConfirmationModal={setConfirming}
          setIsCurrentUserBanned={setIsBanned}
          setIsCurrentUserOperator={setIsOperator}
          toggleParticipantsListModal={setListVisible}
        />
      </LiveChatProvider>
      <ParticipantsListModal
        hasFailed={list.status === 'failed'}
        hasMoreItems={list.data?.query.hasNext}
        isActionMenuEnabled={isOperator}
        isLoading={list.status === 'loading'}
        isSmallScreenSize={isSmall}
        isVisible={isListVisible}
        loadMoreParticipants={loadMoreParticipants}
        onClose={() => setListVisible(false)}
        onModalHide={onListHidden}
        openActionMenu={participant => {
          setSelected(participant);
          setMenuOpen(true);
        }}
        participants={list.data?.participants ?? noParticipants}
        participantsCount={list.data?.count ?? openChannel?.participantCount}
        setActionMenuCoord={setMenuPosition}
      />
      <ParticipantActionMenu
        coordinates={menuPosition}
        isOpen={isMenuOpen}
        isSmallScreenSize={isSmall}
        onClose={() => setMenuOpen(false)}
        onRemoveParticipant={removeSelected}
        participant={selected}
      />
      <RemoveParticipantConfirmationModal
        isSmall={isSmall}
        isVisible={isConfirming}
        onClose={closeConfirmation}
        onConfirmRemoveParticipant={participant => void onConfirmRemoveParticipant(participant)}
        participant={selected}
      />
    </>
  );
}

const noParticipants: LiveChatParticipant[] = [];

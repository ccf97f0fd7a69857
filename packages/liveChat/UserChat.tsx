/*
 * Joins the chat with the dialogs about its people: the list, the menu of a person and the
 * confirmation of a removal. The panel hands its open channel and the user's role up to here, and
 * the list is loaded from that channel once it is visible. Choosing a person stores them, then the
 * menu and the confirmation work on that selection. A removal returns to the list first, bans the
 * person and then has the list loaded again. A ban of the user replaces everything with another
 * screen.
 */
import debug from 'debug';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform } from 'react-native';

import type { ChatChannel, ParticipantQuery } from '~/chatClient/ChatClient';
import { LoadError } from '~/kit/loading/bodyOf';
import { invalidate } from '~/kit/loading/invalidate';
import { useLoad } from '~/kit/loading/useLoad';
import { useDialogs } from '~/kit/overlays/useDialogs';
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

/**
 * Whether the menu and the confirmation can open above the list. On iOS, a page shows only one modal at a
 * time, and React Native doesn't try again to open one that was refused.
 */
const canStack = Platform.OS !== 'ios';

interface ParticipantsPage {
  participants: LiveChatParticipant[];
  count: number;
  /**
   * Kept with the first page because later pages must come from the same query, which knows
   * whether there are more.
   */
  query: ParticipantQuery;
}

/** The chat with its list of people. Its `key` must contain the ids of the user and the channel. */
export function UserChat({ channel, isSmall }: { channel?: ChatChannelRecord; isSmall: boolean }) {
  const { t } = useTranslation('liveChat');
  const { dispatchEvent } = useShellContext();
  // Empty until the panel has entered the room; the list can't load and nobody can be removed
  // before that.
  const [openChannel, setOpenChannel] = useState<ChatChannel>();
  const [isOperator, setIsOperator] = useState(false);
  // Stays true once set: the panel only reports true and is unmounted by the ban. Only a new key
  // starts again.
  const [isBanned, setIsBanned] = useState(false);
  // Not cleared when the menu closes, since the confirmation that follows needs the same person.
  const [selected, setSelected] = useState<LiveChatParticipant>();
  const [menuPosition, setMenuPosition] = useState<MenuPosition>({});
  const dialogs = useDialogs<'list' | 'menu' | 'confirmation'>();
  const list = dialogs.propsOf('list');
  const menu = dialogs.propsOf('menu');
  const confirmation = dialogs.propsOf('confirmation');
  // Keeps the list visible under another dialog. On Android, the menu always leaves it there, and
  // the confirmation does so only on a small screen. On iOS this is always false, so the list must
  // hide before the next dialog shows.
  const isListBelow = canStack && (menu.isVisible || (confirmation.isVisible && isSmall));
  const isListVisible = list.isVisible || isListBelow;

  // The key is falsy while the list is hidden or there is no channel. The non-null assertions in
  // the loader rely on it not being called then. The key's parts must match those given to
  // invalidate below.
  const people = useLoad(
    isListVisible && openChannel && ['liveChatParticipants', openChannel.url],
    async (): Promise<ParticipantsPage> => {
      try {
        // Comes before the query and the count, so that both are asked of a refreshed channel.
        await sbRefreshChannel(openChannel!);
        const query = openChannel!.createParticipantListQuery({ limit: 50 });
        const users = await sbGetParticipantsList(query);
        const count = openChannel!.participantCount;
        return { participants: toParticipants(users, openChannel!), count, query };
      } catch (error) {
        // Whatever was thrown comes out as one kind of error, with its text kept.
        throw new LoadError({ status: 0, data: null }, String(error));
      }
    },
    { retries: true },
  );

  // Gives only the people of the next page, for the list to append, and an empty array when there
  // are none left. Throws if called before the first page is there.
  async function loadMoreParticipants() {
    if (!people.data) throw new Error('No participant query provided');
    const { query } = people.data;
    return query.hasNext ? toParticipants(await sbGetParticipantsList(query), openChannel!) : [];
  }

  const toggle = (name: 'list' | 'confirmation') => (isOpen: boolean) =>
    isOpen ? dialogs.open(name) : dialogs.close();
  // Where dialogs can't be stacked, the next one has to replace the current one instead of opening
  // above it.
  const goTo = canStack ? dialogs.open : dialogs.replaceBy;
  const backToList = () => goTo('list');

  async function onConfirmRemoveParticipant({ userId, nickname }: LiveChatParticipant) {
    // Before the ban, so the operator isn't held up by the service. The person stays in the list
    // until the ban succeeds.
    backToList();
    if (!openChannel) return;
    const notify = (payload: string) => dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload });
    try {
      await sbBanUser(userId, openChannel);
    } catch (error) {
      log('Could not remove participant', error);
      // Returns before the list is invalidated, as a failed ban changes nothing in it.
      return notify(t('removeParticipantErrorMessage'));
    }
    // Only after the ban is done; an earlier reload could still contain the person.
    invalidate('liveChatParticipants', openChannel.url);
    notify(t('removeParticipantSuccessMessage', { participantNickname: nickname }));
  }

  // Below all hooks, because their number must not change between renders. It unmounts the chat
  // and its dialogs.
  if (isBanned) return <BannedUserScreen isSmall={isSmall} />;
  return (
    <>
      <LiveChatProvider openChannel={openChannel}>
        <LiveChatPanel
          channel={channel}
          isSmall={isSmall}
          onSaveOpenChannel={setOpenChannel}
          openConfirmationModal={toggle('confirmation')}
          setIsCurrentUserBanned={setIsBanned}
          setIsCurrentUserOperator={setIsOperator}
          toggleParticipantsListModal={toggle('list')}
        />
      </LiveChatProvider>
      <ParticipantsListModal
        hasFailed={people.status === 'failed'}
        hasMoreItems={people.data?.query.hasNext}
        isActionMenuEnabled={isOperator}
        isLoading={people.status === 'loading'}
        isSmallScreenSize={isSmall}
        isVisible={isListVisible}
        loadMoreParticipants={loadMoreParticipants}
        onClose={list.onClose}
        onModalHide={list.onHidden}
        openActionMenu={participant => {
          // Set before the menu opens; React applies both in one render, so the menu doesn't show
          // the person chosen before.
          setSelected(participant);
          goTo('menu');
        }}
        participants={people.data?.participants ?? noParticipants}
        participantsCount={people.data?.count ?? openChannel?.participantCount}
        setActionMenuCoord={setMenuPosition}
      />
      <ParticipantActionMenu
        coordinates={menuPosition}
        isOpen={menu.isVisible}
        isSmallScreenSize={isSmall}
        onClose={backToList}
        onHidden={menu.onHidden}
        // on large screens, the confirmation takes the place of the list
        onRemoveParticipant={() => (isSmall ? goTo : dialogs.replaceBy)('confirmation')}
        participant={selected}
      />
      <RemoveParticipantConfirmationModal
        isSmall={isSmall}
        isVisible={confirmation.isVisible}
        onClose={backToList}
        onHidden={confirmation.onHidden}
        onConfirmRemoveParticipant={participant => void onConfirmRemoveParticipant(participant)}
        participant={selected}
      />
    </>
  );
}

/**
 * One array for all renders, so the list doesn't get a new prop each time while nothing is loaded.
 */
const noParticipants: LiveChatParticipant[] = [];

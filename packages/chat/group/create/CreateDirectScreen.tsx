/*
 * Gathers people as chips and a first message, then creates the channel, sends the message and
 * opens the conversation, in that order, as each step needs the one before. Each slow step is
 * followed by a look at the focus, so that a user who has left sees no problem for a page that is
 * gone. When only the message fails, the channel exists already, so the text moves to its draft
 * and the conversation opens anyway.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { giveBack } from '~/chatClient/composer/draft';
import { ChannelType } from '~/chatCore/messagingEnums';
import { getUserList } from '~/chatCore/store/channelActions';
import {
  blockedUserListSelector,
  userListSelector,
  userSelector,
} from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { createNewChannel } from '~/chatCore/store/createNewChannel';
import { getBlockedUserList } from '~/chatCore/store/memberActions';
import { sendTextMessage } from '~/chatCore/store/messageActions';
import type { InviteChip } from '~/chatCore/store/records';
import { PlatformKeyboardSpacer } from '~/kit/forms/PlatformKeyboardSpacer';
import { showProblem } from '~/kit/forms/showProblem';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { LoadingOverlay } from '~/kit/KitComponents';
import { useUnsavedChanges } from '~/kit/navigation/useUnsavedChanges';

import { ModalPage } from '../../components/ModalPage';
import { draftKeyOf, draftOf } from '../../conversation/composer/drafts';
import { MessageInput } from '../../conversation/composer/MessageInput';
import { InviteePicker } from '../people/InviteePicker';
import { findUsers, usersIn } from '../people/invitees';
import { IntroMemberWidget } from './IntroMemberWidget';
import { useOpenNewChannel } from './useOpenNewChannel';

/** Starts a direct conversation: the user chooses people, and writes the first message. */
export function CreateDirectScreen() {
  const { t } = useTranslation(['messaging', 'liveChat', 'groups']);
  const dispatch = useDispatch<ChatDispatch>();
  const user = useSelector(userSelector);
  const users = useSelector(userListSelector);
  const blocked = useSelector(blockedUserListSelector);
  const navigation = useNavigation();
  const openChannel = useOpenNewChannel();
  const [chips, setChips] = useState<InviteChip[]>([]);
  const [search, setSearch] = useState('');
  const [message, setMessage] = useState('');
  const { running, run } = useOneAtATime<'creating'>();
  // Derived from the chips in each render, so the picker, the faces and the members sent can't
  // differ.
  const people = usersIn(chips);
  const leave = useUnsavedChanges({
    hasChanges: Boolean(people.length || message.trim()),
    text: t('groups:unsavedChangesDescription'),
    isSaving: Boolean(running),
  });

  // Both lists come from the store, and the picker is given the blocked one along with all users.
  useEffect(() => {
    void dispatch(getUserList());
    void dispatch(getBlockedUserList());
  }, [dispatch]);

  /** Whoever leaves while the service is slow has discarded the message. */
  const hasLeft = () => !navigation.isFocused();

  const send = () =>
    run('creating', async () => {
      // The composer is disabled without people too, but this keeps a channel with nobody but the
      // user from being created.
      if (!people.length) return;
      const members = user ? [...people, user] : people;
      const channel = await dispatch(createNewChannel(ChannelType.Direct, 'Message', members));
      // This comes before the check of the channel, so who has left isn't told about a failure
      // either.
      if (hasLeft()) return;
      if (!channel) return void showProblem(t('messaging:errorMessage'));
      // Filled by onPending during the sending, and undefined if that was never called.
      let id: string | undefined;
      // A channel without sendUserMessage gives false, which counts as a message that wasn't sent.
      const sendMessage = async () =>
        'sendUserMessage' in channel &&
        dispatch(sendTextMessage(channel, message, [], { onPending: reqId => (id = reqId) }));
      if (message.trim() && !(await sendMessage()) && !hasLeft()) {
        showProblem(t('liveChat:messageNotSent'));
        const draft = draftOf(draftKeyOf(user?.userId, channel.url));
        // The draft belongs to this user and this channel, and gets the request's id with the
        // text.
        draft.change(last => giveBack(last, { text: message, reqId: id }));
      }
      // The chips are still there, so hasChanges is true and the way out goes through leave.
      leave(() => openChannel(channel));
    });

  return (
    <ModalPage title={t('messaging:titleNewMessage')}>
      <InviteePicker
        chips={chips}
        onChangeChips={setChips}
        text={search}
        onChangeText={setSearch}
        candidates={findUsers(search, users, [blocked, people, user ? [user] : []])}
        placeholder={t('messaging:typeAName')}
      />
      <View style={styles.intro}>
        <IntroMemberWidget members={people} />
      </View>
      <MessageInput
        value={message}
        onChangeText={setMessage}
        disabled={!message.trim() || !people.length}
        onSendPress={() => void send()}
      />
      <PlatformKeyboardSpacer />
      {running && <LoadingOverlay />}
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  intro: { alignItems: 'center' },
});

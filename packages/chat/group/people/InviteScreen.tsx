/*
 * Collects the people to invite and sends them off together. The chips and the text are kept here,
 * while InviteePicker shows them and reports each edit. From the text come both the suggestions
 * and, if it can be read as an invitee, one more person who is invited without having been made a
 * chip. Those who couldn't be invited come back as chips.
 */
import { type ComponentType, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { getUserList } from '~/chatCore/store/channelActions';
import {
  blockedUserListSelector,
  memberListSelector,
  userListSelector,
} from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { getBlockedUserList, inviteMemberList } from '~/chatCore/store/memberActions';
import type { InviteChip } from '~/chatCore/store/records';
import { PlatformKeyboardSpacer } from '~/kit/forms/PlatformKeyboardSpacer';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitIcon, KitIconCircle, KitListItem, KitText, LoadingOverlay } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { useUnsavedChanges } from '~/kit/navigation/useUnsavedChanges';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { DeviceContact } from './DeviceContact';
import { readContacts } from './deviceContacts';
import { InviteePicker } from './InviteePicker';
import { addChip, findContacts, findUsers, readInvitee, usersIn } from './invitees';

export interface InviteHeaderProps {
  /** Whether somebody was chosen. */
  canInvite: boolean;
  onInvite(): void;
  onClose(): void;
}

interface InviteScreenProps extends Pick<InviteHeaderProps, 'onClose'> {
  channel: GroupChannel;
  /**
   * The caller decides where the buttons go, so this component gets the callbacks and may render
   * nothing itself.
   */
  Header: ComponentType<InviteHeaderProps>;
  /** It ends above the lower edge of the screen, as in a card in the middle. */
  isInCard?: boolean;
}

/** Adds people to a group: users of the church's chat at once, others with an invitation. */
export function InviteScreen({ channel, onClose, Header, isInCard }: InviteScreenProps) {
  const { t } = useTranslation(['messaging', 'groups']);
  const dispatch = useDispatch<ChatDispatch>();
  const users = useSelector(userListSelector);
  const blocked = useSelector(blockedUserListSelector);
  const members = useSelector(memberListSelector);
  const [contacts, setContacts] = useState<DeviceContact[]>([]);
  const [chips, setChips] = useState<InviteChip[]>([]);
  const [text, setText] = useState('');
  const { running, run } = useOneAtATime<'inviting'>();
  // Text that was typed but not added counts as a change; spaces alone don't.
  const leave = useUnsavedChanges({
    hasChanges: Boolean(chips.length || text.trim()),
    text: t('groups:unsavedChangesDescription'),
    isSaving: Boolean(running),
  });

  // The three lists load side by side. Until each arrives, the suggestions are made from what is
  // there.
  useEffect(() => {
    void dispatch(getUserList());
    void dispatch(getBlockedUserList());
    void readContacts().then(setContacts);
  }, [dispatch]);

  // Derived on each render, so it can't get out of step with the text. With no chips and a text
  // that can be read, invitees already holds that person and the header may offer to invite.
  const typed = readInvitee(text);
  // people needn't press "Add" after the last address
  const invitees = typed ? addChip(chips, typed) : chips;

  const invite = () =>
    run('inviting', async () => {
      // What is sent is invitees and not chips, so that the typed person is included. The result
      // is the list of those who failed: if one of three fails, that one chip remains and the
      // screen stays open.
      const failed = await dispatch(inviteMemberList(invitees, channel));
      // The typed person was part of the request. If the text stayed, a failed address would be
      // there twice, as text and as a chip.
      setText('');
      setChips(failed); // to try again
      // The guard was last told that there are changes, and the state set above need not have
      // rendered yet. So onClose goes through the function of the guard.
      if (!failed.length) leave(onClose);
    });

  // Blocked people, members and users among the chips are kept out of the suggested users.
  // Contacts are matched by the text alone. In a card the bottom edge gets no safe area, because
  // the card ends above it.
  return (
    <View style={styles.screen}>
      <Header canInvite={invitees.length > 0} onInvite={() => void invite()} onClose={onClose} />
      <KitSafeAreaView edges={isInCard ? [] : ['bottom']} style={styles.screen}>
        <InviteePicker
          chips={chips}
          text={text}
          onChangeChips={setChips}
          onChangeText={setText}
          candidates={[
            ...findUsers(text, users, [blocked, members, usersIn(chips)]),
            ...findContacts(text, contacts),
          ]}
          placeholder={t('typeANamePhoneOrEmail')}
          header={
            typed && (
              <KitListItem
                capitalizeTitles={false}
                title={t('addNamePhoneOrEmail', { namePhoneNumberOrEmail: typed.title })}
                rightIcon=""
                ImageComponent={
                  <KitIconCircle
                    name="add"
                    circleSize={36}
                    color={KitColors.N0}
                    backgroundColor={KitColors.brand}
                  />
                }
                onPress={() => {
                  // This row exists only while the text can be read, so invitees is the chips with
                  // the typed person here.
                  setChips(invitees);
                  setText('');
                }}
              />
            )
          }>
          <View style={styles.empty}>
            <KitIcon name="person" size={54} color={KitColors.N300} />
            <KitText black bold center fontSize={18}>
              {t('invitePeopleToJoinTheConversation')}
            </KitText>
            <KitText center>{t('chatHistoryNotice')}</KitText>
          </View>
        </InviteePicker>
        <PlatformKeyboardSpacer />
        {running && <LoadingOverlay />}
      </KitSafeAreaView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  empty: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.m,
    padding: KitSpacing.xl,
  },
});

/*
 * Previews the member section of a group chat in three settings: a group, a restricted direct
 * conversation, and inside an expandable row. All three read their data through one Redux store
 * built here, which starts from the state of the app's chat store and puts sample members, a
 * channel and an invitation over it.
 */
import { configureStore } from '@reduxjs/toolkit';
import { useState } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';

import { DetailRow, MemberSection } from '~/chat/group/details/MemberSection';
import type { GroupChannel } from '~/chatClient/GroupChannel';
import chatStore from '~/chatCore/store/chatStore';
import type { ChannelMember } from '~/chatCore/store/records';

import { Preview, Title } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { samples, unset } from '../samples';

const propList: PropsList = [
  { name: 'isDirect', default: 'false', description: 'A direct conversation: has no managers.' },
  { name: 'isRestricted', default: 'false', description: 'Only its owners may add people.' },
  { name: 'isOwner', default: 'false', description: 'The user is one of the owners.' },
  { name: 'showManagersOnly', default: 'false', description: 'The managers, without a heading.' },
  { name: 'showMembersOnly', default: 'false', description: 'The members, without a heading.' },
  { name: 'onOwnerEditPress', default: unset, description: 'Called when a manager is pressed.' },
  { name: 'onMemberEditPress', default: unset, description: 'Called when a member is pressed.' },
];

/**
 * The nickname also serves as both ids, so the nicknames in one list must differ.
 */
const toMember = (nickname: string, role: ChannelMember['role'], profileUrl = '') => ({
  id: nickname,
  userId: nickname,
  appKey: '',
  isOnline: false,
  isBlockedByMe: false,
  nickname,
  role,
  profileUrl,
});

const memberList = [
  toMember(samples.name, 'operator', samples.photo),
  toMember('Ruth Adeyemi', 'member'),
  toMember('Paul Weber', 'member'),
];

/**
 * Read once, when the module loads; later changes in the app's store don't reach the previews.
 */
const { system, chat } = chatStore.getState();

/** A group of its own, so that the conversation that is open elsewhere stays as it is. */
const store = configureStore({
  // Ignores the state and the action, so nothing the section dispatches can change the sample
  // content.
  reducer: () => ({
    system,
    chat: {
      ...chat,
      memberList,
      channel: {
        url: 'sample',
        customType: 'group',
        myRole: 'none',
      } as Partial<GroupChannel> as GroupChannel,
      invitedList: [{ id: '1', title: 'ann@people.example', timestamp: new Date().toISOString() }],
    },
  }),
  // These two development checks walk through the state to report mutations and values that aren't
  // plain data; here that would include everything copied from the chat store.
  middleware: defaults => defaults({ serializableCheck: false, immutableCheck: false }),
});

export function MemberSectionPreview() {
  // The row doesn't own this state: it gets the value and a callback that flips it.
  const [isExpanded, setExpanded] = useState(false);
  return (
    <Provider store={store}>
      <Preview propList={propList}>
        <Title>A group</Title>
        <MemberSection />
        <Title>A direct conversation</Title>
        <MemberSection isDirect isRestricted />
        <Title>In a DetailRow</Title>
        <View>
          <DetailRow
            leftLabel="Managers"
            count={1}
            expanded={isExpanded}
            onPress={() => setExpanded(!isExpanded)}>
            <MemberSection showManagersOnly />
          </DetailRow>
        </View>
      </Preview>
    </Provider>
  );
}

/*
 * Takes the current channel from the store and shows the details of either a direct conversation
 * or a group, with the group's buttons placed in the navigation header.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { ChannelType } from '~/chatCore/messagingEnums';
import { channelSelector } from '~/chatCore/store/chatSelectors';
import { PageContent } from '~/kit/KitComponents';

import { WithConversation } from '../../navigation/WithConversation';
import { DirectDetails } from './DirectDetails';
import { GroupActions } from './GroupActions';
import { GroupDetails } from './GroupDetails';

/** The page about a conversation. */
export const ChannelDetailsScreen = () => (
  <WithConversation>
    <Details />
  </WithConversation>
);

function Details() {
  const channel = useSelector(channelSelector);
  // The key mounts the page anew for another channel, so no state passes from one conversation to
  // the next.
  return channel && <ChannelDetails key={channel.url} channel={channel} />;
}

function ChannelDetails({ channel }: { channel: GroupChannel }) {
  const navigation = useNavigation();
  const isDirect = channel.customType === ChannelType.Direct;
  // anybody can open the address of a public group
  const hasActions = !isDirect && channel.myMemberState !== 'none';
  // The header belongs to the navigator, so the buttons are handed over as an option. Undefined
  // takes them away again when the user is no longer a member.
  useEffect(() => {
    navigation.setOptions({
      headerRight: hasActions
        ? () => <GroupActions key={channel.url} channel={channel} />
        : undefined,
    });
  }, [navigation, channel, hasActions]);
  return (
    <PageContent>
      {isDirect ? <DirectDetails channel={channel} /> : <GroupDetails channel={channel} />}
    </PageContent>
  );
}

/*
 * Shows one group as a column: header, member strip, upcoming events and a modal with the people.
 * The channel passed in gives the name, cover and description at once, while useGroup looks up the
 * group record by the channel's url and adds the type name, the calendar and what mayInvite needs.
 * A press on a face goes to usePersonActions, whose overlays are rendered last in the same column.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { userIdSelector } from '~/chatCore/store/chatSelectors';
import { useGroup } from '~/groups/useGroup';
import { KitIcon, KitText, KitTouchable, LoadStatus } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { usePersonActions } from '../../dialogs/usePersonActions';
import { getChannelDescription } from '../channelDescription';
import { mayInvite } from '../people/mayInvite';
import { PeopleModal } from '../people/PeopleModal';
import { ChannelDetailHeader } from './ChannelDetailHeader';
import { MemberStrip } from './MemberStrip';
import { UpcomingEvents } from './UpcomingEvents';
import { useMembers } from './useMembers';

/** The details of a group: what it is, who is in it, and when it meets. */
export function GroupDetails({ channel }: { channel: GroupChannel }) {
  const { t } = useTranslation('groups');
  // The members decide what is shown and the load is only the fallback: as soon as the list has
  // one entry the strip appears, even if a reload is running or has failed. LoadStatus is seen
  // only while the list is empty.
  const { members, load } = useMembers(channel);
  const userId = useSelector(userIdSelector);
  // group.data can be undefined during loading, hence the optional chaining for the type name
  // below. The same group object goes to UpcomingEvents, which reads its status too.
  const group = useGroup({ channelId: channel.url });
  const person = usePersonActions(channel);
  const [isListOpen, setListOpen] = useState(false);

  return (
    <View style={styles.details}>
      <ChannelDetailHeader
        coverUrl={channel.coverUrl}
        name={channel.name}
        description={getChannelDescription(channel)}
        groupType={group.data?._embedded?.type?.name}
      />
      {members.length ? (
        <View>
          <KitTouchable noRadius onPress={() => setListOpen(true)}>
            <View style={styles.heading}>
              <KitText bold fontSize={20} color={KitColors.N900}>
                {t('membersWithCount', { count: members.length })}
              </KitText>
              <View aria-hidden>
                <KitIcon name="arrow-right" size={20} color={KitColors.N200} />
              </View>
            </View>
          </KitTouchable>
          <MemberStrip members={members} userId={userId} onPress={person.open} />
        </View>
      ) : (
        <LoadStatus load={load} />
      )}
      <UpcomingEvents group={group} channelUrl={channel.url} />
      <PeopleModal
        isVisible={isListOpen}
        onClose={() => setListOpen(false)}
        channel={channel}
        allowInvites={mayInvite(channel, group.data)}
      />
      {person.overlays}
    </View>
  );
}

const styles = StyleSheet.create({
  details: { gap: KitSpacing.xl },
  heading: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s, minHeight: 48 },
});

/*
 * Lists a group's members with managers first, then the people who were invited, and opens the
 * action sheet for a member whose edit button is pressed. The lists come from the store, while the
 * channel comes from the parent and decides which actions apply. The selected member is the only
 * local state: setting it opens the sheet, and clearing it closes the sheet.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { ChannelType, MemberRole } from '~/chatCore/messagingEnums';
import { invitedListSelector, memberListSelector } from '~/chatCore/store/chatSelectors';
import type { ChannelMember } from '~/chatCore/store/records';
import { KitText } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { CardHeader } from '../../components/CardHeader';
import { InvitedListRow } from '../../components/InvitedListRow';
import { MemberListRow } from '../../components/MemberListRow';
import { AddPeople } from './AddPeople';
import { MemberActionSheet } from './MemberActionSheet';

/**
 * Splits the list into two filtered halves, each of which keeps the store's order. With Ann, Ben
 * as Operator and Cas, the rows are Ben, Ann, Cas.
 */
const isManager = ({ role }: ChannelMember) => role === MemberRole.Operator;

interface MemberListScreenProps {
  channel: GroupChannel;
  /** Opens the invite screen. Without it, the user may not invite people. */
  onInvite?(): void;
  onClose(): void;
}

/** The people of a group: its managers, the other members, and those who were invited. */
export function MemberListScreen({ channel, onInvite, onClose }: MemberListScreenProps) {
  const { t } = useTranslation('groups');
  const members = useSelector(memberListSelector);
  // Taken here and not in the sheet, because the sheet's success message has to outlive the sheet.
  const snack = useKitModalSnack();
  // Holds the member record as it was when pressed. It isn't refreshed from the store while the
  // sheet is open.
  const [selected, setSelected] = useState<ChannelMember>();
  // The empty object lets this line run while nobody is selected.
  const { isBlockedByMe } = selected ?? {};
  // Used outside direct channels, where an Operator gets remove and demote and anybody else gets
  // remove and promote. A direct channel offers just block or unblock, depending on isBlockedByMe.
  const change = selected && isManager(selected) ? 'demote' : 'promote';

  return (
    <View style={styles.screen}>
      <CardHeader title={t('members')} onClose={onClose} />
      <KitList
        animationEnabled={false}
        contentContainerStyle={styles.list}
        data={[...members.filter(isManager), ...members.filter(member => !isManager(member))]}
        keyExtractor={({ userId }) => userId}
        renderItem={({ item: member }) => (
          <MemberListRow
            member={member}
            channel={channel}
            isManager={isManager(member)}
            onMemberEditPress={() => setSelected(member)}
          />
        )}
        ListHeaderComponent={
          onInvite && (
            <AddPeople
              icon="add-s"
              backgroundColor={KitColors.N900}
              circleStyle={styles.square}
              onPress={onInvite}
            />
          )
        }
        ListFooterComponent={<InvitedPeople />}
      />
      <MemberActionSheet
        selectedUser={selected}
        actions={
          channel.customType === ChannelType.Direct
            ? [isBlockedByMe ? 'unblock' : 'block']
            : ['remove', change]
        }
        onClose={() => setSelected(undefined)}
        showKitSnack={snack.show}
      />
    </View>
  );
}

function InvitedPeople() {
  const { t } = useTranslation('messaging');
  const invited = useSelector(invitedListSelector);
  // Without this check the heading would stand above an empty list.
  if (!invited.length) return null;
  return (
    <>
      <KitText role="heading" bold fontSize={16} color={KitColors.N900} style={styles.heading}>
        {t('invitedPeople')}
      </KitText>
      {invited.map(invite => (
        <InvitedListRow key={invite.id} invited={invite} />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { paddingHorizontal: KitSpacing.l, paddingBottom: KitSpacing.xxl },
  square: { borderRadius: KitRadius.m },
  heading: { marginTop: KitSpacing.xl, marginBottom: KitSpacing.s },
});

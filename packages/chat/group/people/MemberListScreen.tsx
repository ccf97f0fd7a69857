import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { KitIconCircle, KitListItem, KitText } from '~/kit/KitComponents';
import { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { CardHeader } from '../../components/CardHeader';
import { InvitedListRow } from '../../components/InvitedListRow';
import { MemberListRow } from '../../components/MemberListRow';
import { MemberRole } from '../../messagingEnums';
import { invitedListSelector, memberListSelector } from '../../store/chatSelectors';
import type { ChannelMember } from '../../store/records';
import { MemberActionSheet } from './MemberActionSheet';

const isManager = ({ role }: ChannelMember) => role === MemberRole.Operator;

interface MemberListScreenProps {
  channel: GroupChannel;
  /** Opens the invite screen. Without it, the user may not invite people. */
  onInvite?(): void;
  onClose(): void;
}

/** The people of a group: its managers, the other members, and those who were invited. */
export function MemberListScreen({ channel, onInvite, onClose }: MemberListScreenProps) {
  const { t } = useTranslation(['groups', 'messaging']);
  const members = useSelector(memberListSelector);
  const invited = useSelector(invitedListSelector);
  const snack = useKitModalSnack();
  const [selected, setSelected] = useState<ChannelMember>();

  return (
    <View style={styles.screen}>
      <CardHeader title={t('groups:members')} onClose={onClose} />
      <ScrollView contentContainerStyle={styles.list}>
        {onInvite && (
          <KitListItem
            title={t('messaging:addPeopleButton')}
            subtitle="by name, phone number, or email"
            rightIcon=""
            minHeight={80}
            ImageComponent={
              <KitIconCircle
                name="add-s"
                circleSize={36}
                color={KitColors.N0}
                backgroundColor={KitColors.N900}
                circleStyle={styles.square}
              />
            }
            onPress={onInvite}
          />
        )}
        {[...members.filter(isManager), ...members.filter(member => !isManager(member))].map(
          member => (
            <MemberListRow
              key={member.userId}
              {...{ member, channel }}
              isManager={isManager(member)}
              onMemberEditPress={() => setSelected(member)}
            />
          ),
        )}
        {invited.length > 0 && (
          <>
            <KitText
              role="heading"
              bold
              fontSize={16}
              color={KitColors.N900}
              style={styles.heading}>
              {t('messaging:invitedPeople')}
            </KitText>
            {invited.map(invite => (
              <InvitedListRow key={invite.id} invited={invite} />
            ))}
          </>
        )}
      </ScrollView>
      <MemberActionSheet
        selectedUser={selected}
        actions={['remove', selected && isManager(selected) ? 'demote' : 'promote']}
        onClose={() => setSelected(undefined)}
        showKitSnack={snack.show}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { paddingHorizontal: KitSpacing.l, paddingBottom: KitSpacing.xxl },
  square: { borderRadius: KitRadius.m },
  heading: { marginTop: KitSpacing.xl, marginBottom: KitSpacing.s },
});

import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { invitedListSelector } from '~/chatCore/store/chatSelectors';
import type { ChannelMember } from '~/chatCore/store/records';
import { KitText } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { InvitedListRow } from '../../components/InvitedListRow';
import { MemberListRow } from '../../components/MemberListRow';

interface MemberSectionProps {
  channel: GroupChannel;
  members: readonly ChannelMember[];
  onMemberEditPress(member: ChannelMember): void;
}

/** The people of a direct conversation. */
export function MemberSection({ channel, members, onMemberEditPress }: MemberSectionProps) {
  const { t } = useTranslation('messaging');
  const invited = useSelector(invitedListSelector);
  const heading = (title: string) => (
    <KitText role="heading" semiBold fontSize={16} color={KitColors.N900}>
      {title}
    </KitText>
  );
  return (
    <View>
      {heading(t('people'))}
      {members.map(member => (
        <MemberListRow
          key={member.userId}
          {...{ channel, member }}
          onMemberEditPress={() => onMemberEditPress(member)}
        />
      ))}
      {invited.length > 0 && heading(t('invitedPeople'))}
      {invited.map(invite => (
        <InvitedListRow key={invite.id} invited={invite} />
      ))}
    </View>
  );
}

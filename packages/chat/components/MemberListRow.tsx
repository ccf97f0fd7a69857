/*
 * Combines a member, the channel and the store's user into one list row. The store tells whether
 * the row is the user's own, the channel whether its people may be edited, and both together with
 * the caller's handler decide whether it can be pressed.
 */
import { useTranslation } from 'react-i18next';
import { useWindowDimensions } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { isGroupManager } from '~/chatCore/isGroupManager';
import { ChannelType } from '~/chatCore/messagingEnums';
import { userSelector } from '~/chatCore/store/chatSelectors';
import type { ChannelMember } from '~/chatCore/store/records';
import { KitAvatar, KitBadge, KitListItem } from '~/kit/KitComponents';

type Person = Pick<ChannelMember, 'userId' | 'nickname' | 'profileUrl'> &
  Partial<Pick<ChannelMember, '_embedded'>>;

/**
 * Generic, so that the handler gets back the caller's own type of member with all its fields.
 */
interface MemberListRowProps<Member extends Person> {
  member: Member;
  channel: Pick<GroupChannel, 'customType' | 'myRole'> | null;
  /** Called when the row is pressed, if the user may change something about this person. */
  onMemberEditPress?(member: Member): void;
  topBorder?: boolean;
  /** Shows that the member manages the group. */
  isManager?: boolean;
}

/** A member of a conversation. */
export function MemberListRow<Member extends Person>({
  member,
  channel,
  onMemberEditPress,
  topBorder,
  isManager,
}: MemberListRowProps<Member>) {
  const { t } = useTranslation(['groups', 'messaging']);
  const isUser = useSelector(userSelector)?.userId === member.userId;
  // In a direct conversation everyone may edit, elsewhere only a manager. Without a channel nobody
  // may, and the row gets no handler. The user's own row never gets one.
  const mayEdit = channel && (channel.customType === ChannelType.Direct || isGroupManager(channel));
  // Below 360 points the badge moves from the right side to the row's badge slot. A width of
  // exactly 360 still has it at the right.
  const isNarrow = useWindowDimensions().width < 360;
  const badge = isManager ? <KitBadge size="l" text={t('groups:labelGroupManager')} /> : undefined;
  const { nickname } = member;
  // An empty `profileUrl` also falls through to the embedded profile, which `??` would not do.
  const imageUrl = member.profileUrl || member._embedded?.['chat-user']?.profile_url;
  return (
    <KitListItem
      title={isUser ? t('messaging:nameWithYou', { name: nickname }) : nickname}
      ImageComponent={<KitAvatar size={36} nickname={nickname} imageUrl={imageUrl} />}
      onPress={
        onMemberEditPress && mayEdit && !isUser ? () => onMemberEditPress(member) : undefined
      }
      rightIcon="action-h"
      BadgeComponent={isNarrow ? badge : undefined}
      rightElement={isNarrow ? undefined : badge}
      topBorder={topBorder}
      minHeight={80}
    />
  );
}

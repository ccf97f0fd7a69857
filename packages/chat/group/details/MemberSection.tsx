/*
 * Renders the people of the conversation that the chat store holds as open: managers first, then
 * the other members, then the invited. MemberSection picks the blocks from its flags and passes
 * the remaining props on to Members, while each block reads its own lists from the store, so
 * callers hand over no people. DetailRow is separate from this and shares no state with it: its
 * caller holds the expanded flag and changes it in onPress.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import { useSelector } from 'react-redux';

import { getShortChannelUrl } from '~/chatCore/channelText';
import {
  blockedUserListSelector,
  channelSelector,
  invitedListSelector,
  memberListSelector,
  ownerListSelector,
  userIdSelector,
} from '~/chatCore/store/chatSelectors';
import type { ChannelMember } from '~/chatCore/store/records';
import { KitBadge, KitListItem, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { chatConstants } from '../../chatConstants';
import { InvitedListRow } from '../../components/InvitedListRow';
import { MemberListRow } from '../../components/MemberListRow';
import { useChatNavigation } from '../../navigation/useChatNavigation';
import { AddPeople } from '../people/AddPeople';

interface DetailRowProps {
  leftLabel?: string;
  /**
   * Zero still gets a badge, because only undefined leaves it out.
   */
  count?: number;
  onPress?(): void;
  /** Shows the children. */
  expanded?: boolean;
  children?: ReactNode;
}

/** A row that can unfold what belongs to it. */
export const DetailRow = ({
  leftLabel = '',
  count,
  onPress,
  expanded = false,
  children,
}: DetailRowProps) => (
  <>
    <KitListItem
      title={leftLabel}
      rightElement={count === undefined ? undefined : <KitBadge text={String(count)} />}
      onPress={onPress}
    />
    {expanded && children}
  </>
);

/**
 * Extends MembersProps, so that all props except the two declared here can be spread into Members
 * unchanged.
 */
interface MemberSectionProps extends MembersProps {
  /** Shows the managers alone, without their heading. */
  showManagersOnly?: boolean;
  onOwnerEditPress?(member: ChannelMember): void;
}

/** The people of the open conversation: the managers, the other members, and who was invited. */
export function MemberSection({
  showManagersOnly = false,
  onOwnerEditPress,
  ...props
}: MemberSectionProps) {
  // showManagersOnly wins over the other flags: with it set, the managers show even in a direct
  // conversation and Members is left out. Without it, either showMembersOnly or isDirect is enough
  // to drop the managers.
  const hasManagers = showManagersOnly || !(props.showMembersOnly || props.isDirect);
  // The selector has to run before this return, as hooks must be called in the same order on each
  // render. Nothing is rendered until the store has an open channel.
  if (!useSelector(channelSelector)) return null;
  return (
    <View>
      {hasManagers && <Managers hasHeading={!showManagersOnly} onEditPress={onOwnerEditPress} />}
      {!showManagersOnly && <Members {...props} />}
    </View>
  );
}

function Heading({ children }: { children: string }) {
  const { text } = useSchemeColors();
  return (
    <KitText role="heading" semiBold fontSize={16} color={text} marginTop={KitSpacing.l}>
      {children}
    </KitText>
  );
}

interface ManagersProps {
  hasHeading: boolean;
  onEditPress?(member: ChannelMember): void;
}

/**
 * Lists the owners from the store with the signed-in user in front. The two filters split the list
 * in two and keep the stored order within each part: for owners A, B, C and user C the rows are C,
 * A, B. A user who is no owner changes nothing.
 */
function Managers({ hasHeading, onEditPress }: ManagersProps) {
  const { t } = useTranslation(['groups', 'messaging']);
  const channel = useSelector(channelSelector);
  const userId = useSelector(userIdSelector);
  const managers = useSelector(ownerListSelector);
  const isUser = (member: ChannelMember) => member.userId === userId;
  // Exactly one manager gets the singular title; zero or several get the plural.
  const title = managers.length === 1 ? t('messaging:manager') : t('groups:managers');
  return (
    <>
      {hasHeading && <Heading>{title}</Heading>}
      {[...managers.filter(isUser), ...managers.filter(member => !isUser(member))].map(member => (
        <MemberListRow
          key={member.userId}
          channel={channel}
          member={member}
          onMemberEditPress={onEditPress}
        />
      ))}
    </>
  );
}

/** From this many members on, the heading says how many there are. */
const manyMembers = 91;

/**
 * These flags come from the caller; Members does not work out for itself whether the conversation
 * is direct or the user an owner.
 */
interface MembersProps {
  isDirect?: boolean;
  /** Only the owners of the conversation may add people. */
  isRestricted?: boolean;
  /** Whether the user is one of them. */
  isOwner?: boolean;
  /** Shows the members alone, without their heading. */
  showMembersOnly?: boolean;
  onMemberEditPress?(member: ChannelMember): void;
}

/**
 * Renders the heading, the button to add people, the visible members and the invited. The button
 * appears unless the conversation is restricted and the user is not an owner.
 */
function Members({
  isDirect,
  isRestricted,
  isOwner,
  showMembersOnly,
  onMemberEditPress,
}: MembersProps) {
  const { t } = useTranslation(['groups', 'messaging']);
  const chat = useChatNavigation();
  const channel = useSelector(channelSelector);
  const members = useSelector(memberListSelector);
  const managers = useSelector(ownerListSelector);
  // The fallback is needed because this selector can give no list, and the map below would throw
  // on undefined.
  const blocked = useSelector(blockedUserListSelector) ?? [];
  const invited = useSelector(invitedListSelector);
  // A direct conversation hides blocked people; otherwise the managers are left out, since they
  // have rows of their own in Managers. With members A, B, C and manager A, the rows here are B
  // and C. A Set keeps the lookup cheap for long lists.
  const hidden = new Set((isDirect ? blocked : managers).map(({ userId }) => userId));
  const { length: count } = members;
  // The count is taken before the filter, so it includes the people hidden below. With 90 members
  // the title is the plain one, with 91 it carries the number. A direct conversation ignores this
  // title.
  const title = count < manyMembers ? t('groups:members') : t('messaging:numMembers', { count });

  // topBorder goes to the first row that is left after the filter, which is why the index is taken
  // from the filtered list. The invited get their heading only if there are some.
  return (
    <>
      {!showMembersOnly && <Heading>{isDirect ? t('messaging:people') : title}</Heading>}
      {(!isRestricted || isOwner) && (
        <AddPeople
          icon="add"
          backgroundColor={KitColors.brand}
          onPress={() =>
            chat.open(chatConstants.INVITE_SCREEN, { channelId: getShortChannelUrl(channel?.url) })
          }
        />
      )}
      {members
        .filter(({ userId }) => !hidden.has(userId))
        .map((member, index) => (
          <MemberListRow
            key={member.userId}
            channel={channel}
            member={member}
            onMemberEditPress={onMemberEditPress}
            topBorder={index === 0}
          />
        ))}
      {invited.length > 0 && <Heading>{t('messaging:invitedPeople')}</Heading>}
      {invited.map(invite => (
        <InvitedListRow key={invite.id} invited={invite} />
      ))}
    </>
  );
}

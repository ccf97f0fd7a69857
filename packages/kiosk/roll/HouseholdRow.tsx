/*
 * Shows a household as a large list row with its name, the first names of its people and a stack
 * of their avatars.
 */
import { getAdultProfiles, getChildMemberProfiles } from '~/checkIn/households';
import { ProfileAvatarStack } from '~/checkIn/ProfileAvatarStack';
import { KitListItem } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';
import type { PeopleHousehold } from '~/service/PeopleService';

interface HouseholdRowProps {
  household: PeopleHousehold;
  onPress?(): void;
}

export function HouseholdRow({ household, onPress }: HouseholdRowProps) {
  // Adults come first and child members after them, an order that the names and the avatars share.
  // The names are complete but the stack stops at five: with two adults and four children, the
  // last child is named without an avatar.
  const people = [...getAdultProfiles(household), ...getChildMemberProfiles(household)];
  return (
    <KitListItem
      title={household.name}
      capitalizeTitles={false}
      isTitleBold
      titleFontSize={24}
      titleLineHeight={28}
      subtitle={people.map(({ first_name }) => first_name).join(', ')}
      subtitleFontSize={18}
      subtitlePaddingTop={4}
      rightElement={
        <ProfileAvatarStack
          users={people.slice(0, 5)}
          size={52}
          avatarMargin={-18}
          borderWidth={4}
          borderColor={KitColors.N0}
        />
      }
      showRightIconOnAndroid
      iconSize={24}
      iconColor={KitColors.N500}
      minHeight={96}
      onPress={onPress}
    />
  );
}

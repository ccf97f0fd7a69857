import { ImageServiceType } from '~/kit/constants';
import { createImageUrl, parseImageUrl } from '~/kit/utilities/images';
import type { PeopleHousehold, PeopleProfile } from '~/service/PeopleService';

/** Who belongs to a household, by first name. A household that isn't loaded yet has nobody. */

type Household = PeopleHousehold | null | undefined;

/** Compares code units, so that all screens have the same order in every language. */
function compareFirstNames({ first_name: a }: PeopleProfile, { first_name: b }: PeopleProfile) {
  if (a == null || b == null) return rankOf(a) - rankOf(b);
  return a < b ? -1 : Number(a > b);
}

/** Names come first, then null, then profiles without the field. */
const rankOf = (name?: string | null) => (name === undefined ? 2 : name === null ? 1 : 0);

const sort = (profiles?: PeopleProfile[] | null) => [...(profiles ?? [])].sort(compareFirstNames);

const isChild = ({ household_role }: PeopleProfile) => household_role === 'child';

/** Labels are different for parents and for everybody else. */
export const isParent = ({ household_role }: PeopleProfile) =>
  household_role === 'parent' || household_role === 'guardian';

export const getHouseholdMemberProfiles = (household: Household) =>
  sort(household?._embedded?.members);

export const getChildMemberProfiles = (household: Household) =>
  getHouseholdMemberProfiles(household).filter(isChild);

export const getAdultProfiles = (household: Household) =>
  getHouseholdMemberProfiles(household).filter(profile => !isChild(profile));

/** All guests, whatever their role. */
export const getChildGuestProfiles = (household: Household) =>
  sort(household?._embedded?.['guest-profiles']);

export const getAllChildrenProfiles = (household: Household) =>
  sort([...getChildMemberProfiles(household), ...getChildGuestProfiles(household)]);

/** Whether the household still has to confirm the role of a member. */
export const checkUnknownHouseholdRoleMembers = (profiles?: PeopleProfile[]) =>
  Boolean(profiles?.some(({ household_role }) => household_role === 'unknown'));

export function useHouseholdMembers(household: Household) {
  const childMembers = getChildMemberProfiles(household);
  const childGuests = getChildGuestProfiles(household);
  const children = [...childMembers, ...childGuests];
  const adults = getAdultProfiles(household);
  return {
    childMembers,
    childGuests,
    /** The members come before the guests, unlike in `getAllChildrenProfiles`. */
    children,
    adults,
    allProfiles: [...children, ...adults],
    hasUnknownHouseholdRoleMembers: checkUnknownHouseholdRoleMembers(household?._embedded?.members),
  };
}

export const getFullName = ({
  first_name,
  last_name,
}: Pick<PeopleProfile, 'first_name' | 'last_name'>) =>
  [first_name, last_name].filter(Boolean).join(' ');

/** Whether somebody has the first name that was typed, whatever its capitals. */
export const hasFirstName = ({ first_name }: Pick<PeopleProfile, 'first_name'>, typed: string) =>
  first_name?.trim().toLowerCase() === typed.trim().toLowerCase();

/** The photo on a person's card, or an empty string: their initials are shown then. */
export const profileImageUrl = (profile?: PeopleProfile) =>
  parseImageUrl(
    createImageUrl(profile?._embedded?.photo?.id),
    222,
    230,
    ImageServiceType.ImageJpeg,
  );

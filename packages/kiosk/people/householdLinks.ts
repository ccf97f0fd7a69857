import { bodyOf } from '~/kit/loading/bodyOf';
import { type HouseholdRelationship, PeopleService } from '~/service/PeopleService';

/** What connects a guest or a trusted person with a household. */
export interface HouseholdLink {
  type: HouseholdRelationship['type'];
  profileId: string;
  householdId: string;
}

/** Resolves with nothing if there is no such link. Rejects if the service can't tell. */
export async function findLink(
  { type, profileId, householdId }: HouseholdLink,
  { orgKey, token }: { orgKey: string; token: string },
) {
  const response = await PeopleService.GetHouseholdRelationship({
    token,
    skipCaching: true,
    filters: [
      ['type', type],
      ['profile.id', profileId],
      ['household.id', householdId],
      ['org_key', orgKey],
    ],
  });
  return bodyOf(response)?._embedded?.['household-relationships']?.[0];
}

export const createLink = ({ type, profileId, householdId }: HouseholdLink, token: string) =>
  PeopleService.CreateHouseholdRelationship({
    token,
    body: {
      type,
      _embedded: { profile: { id: profileId }, household: { id: householdId } },
    },
  });

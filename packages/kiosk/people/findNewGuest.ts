import { type PeopleProfile, PeopleService } from '~/service/PeopleService';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { isNewProfile } from './isNewProfile';

type Sent = Pick<
  PeopleProfile,
  'first_name' | 'last_name' | 'gender' | 'allergy_notes' | 'care_notes'
>;

/**
 * Finds a guest who was sent a moment ago. Another child may have the same name, so all that was typed
 * must be the same.
 */
export async function findNewGuest(
  sent: Sent,
  { orgKey, token }: { orgKey: string; token: string },
): Promise<ServiceResponse<PeopleProfile>> {
  const { first_name, last_name, gender, allergy_notes, care_notes } = sent;
  const typed = Object.entries({ first_name, last_name, gender, allergy_notes, care_notes });
  const { body, ...answer } = await PeopleService.GetProfiles({
    token,
    skipCaching: true,
    filters: [
      ['org_key', orgKey],
      ['first_name', first_name],
      ['last_name', last_name],
    ],
  });
  const isSent = (profile: PeopleProfile) =>
    profile.created_at &&
    isNewProfile(profile) &&
    !profile._embedded?.household &&
    typed.every(([name, text]) => (profile[name as keyof Sent] ?? '') === (text ?? ''));
  return { ...answer, body: body?._embedded?.profiles?.find(isSent) };
}

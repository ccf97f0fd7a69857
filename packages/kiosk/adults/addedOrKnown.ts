import type { PeopleProfile } from '~/service/PeopleService';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { type Access, findByContact } from '../search/findFamily';
import type { Answer } from '../useExplain';

/** The new adult, or the people whom the church knows by the same number or address. */
export type AddedOrKnown = { added: PeopleProfile } | { known: PeopleProfile[] };

const exists = 409;

/**
 * Goes on after an attempt to create an adult. If the service refuses a number or address because it
 * exists, this finds who has it. The refusal stays if none of them `canBe` the adult.
 */
export async function addedOrKnown(
  { body: added, ...answer }: ServiceResponse<PeopleProfile>,
  contact: { email: string; phone: string },
  access: Access,
  canBe = (_adult: PeopleProfile) => true,
): Promise<Answer<AddedOrKnown>> {
  if (added) return { ...answer, body: { added } };
  if (answer.status !== exists) return answer;
  const { body: known, ...search } = await findByContact(contact, access);
  if (!known) return search;
  return known.some(canBe) ? { ...search, body: { known } } : answer;
}

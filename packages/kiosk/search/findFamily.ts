import { isValidEmail } from '~/kit/forms/isValidEmail';
import { type PeopleHousehold, type PeopleProfile, PeopleService } from '~/service/PeopleService';

import type { Answer } from '../useExplain';

/** The adults whom a search has found. A single one comes with their household. */
export interface Family {
  adults: PeopleProfile[];
  household?: PeopleHousehold;
}

export interface Access {
  orgKey: string;
  token: string;
  signal?: AbortSignal;
}

/** The people service reads these signs as operators: the address would find strangers. */
export const canSearchFor = (email: string) => isValidEmail(email) && !/[*!<>,|]/.test(email);

type Filter = readonly [key: string, value: string];

/** Numbers are stored with or without the country code. */
export const byPhone = (digits: string): Filter => ['phone|phone', `${digits}|1${digits}`];

export const byEmail = (email: string): Filter => ['email', email];

/** Finds everybody but children, in the service's order. */
export async function findAdults(
  filter: Filter,
  { orgKey, token, signal }: Access,
): Promise<Answer<PeopleProfile[]>> {
  const response = await PeopleService.GetProfiles({
    token,
    signal,
    skipCaching: true,
    filters: [['org_key', orgKey], filter],
  });
  if (response.status !== 200) return { ...response, body: undefined, isSearch: true };
  const profiles = response.body?._embedded?.profiles ?? [];
  const body = profiles.filter(({ household_role }) => household_role !== 'child');
  return { status: 200, body };
}

/** Finds the adults who have this address or number, of whom the service has said that they exist. */
export async function findByContact(
  { email, phone }: { email: string; phone: string },
  access: Access,
): Promise<Answer<PeopleProfile[]>> {
  if (canSearchFor(email)) {
    const found = await findAdults(['email|phone', `${email}|${phone}`], access);
    if (found.body?.length !== 0) return found;
  }
  return findAdults(byPhone(phone), access);
}

/** Creates the household of an adult who has none. */
export const createHouseholdRequest = (adult: PeopleProfile, orgKey: string, token: string) =>
  PeopleService.CreateHousehold({
    token,
    body: {
      org_key: orgKey,
      name: adult.last_name,
      created_source: 'check_in',
      _embedded: { members: [{ id: adult.id, household_role: 'parent' }] },
    },
  });

/** Adds the household if there is one adult. Somebody without a household gets one. */
export async function findHousehold(
  adults: PeopleProfile[],
  { orgKey, token }: Access,
): Promise<Answer<Family>> {
  const [adult] = adults;
  if (adults.length !== 1) return { status: 200, body: { adults } };
  const own = adult._embedded?.household;
  if (own) return { status: 200, body: { adults, household: own } };
  const created = await createHouseholdRequest(adult, orgKey, token);
  return { ...created, body: created.body && { adults, household: created.body } };
}

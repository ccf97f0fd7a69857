import { randomUUID } from 'node:crypto';

import type { Fixtures } from './fixtures.ts';
import { HttpError } from './http/http-error.ts';
import type { Claims } from './token.ts';

/** A user account: a record in `fixtures/people.json`. */
export interface Person {
  id: string;
  profile_id: string;
  first_name: string;
  last_name: string;
  /** Only people with an e-mail address can sign in. */
  email?: string;
  /** The number to sign in with, including the country code: "+13035550142". */
  phone?: string;
  /** A number that the user has entered, but not yet confirmed with a code. */
  new_phone?: string;
  /** The id of an image. */
  picture?: string;
  /** The postal address. */
  address?: Record<string, string>;
  /** Maps the key of an app to the user's roles there. */
  roles?: Record<string, string[]>;

  /** The organisation to which the person belongs. Default: "grace". */
  org_key?: string;
  /** The id of a record in `households.json`. */
  household?: string;
  household_role?: string;
  gender?: string;
  date_of_birth?: string;
  /** The school grade: "pre-k", "k", "1st", … */
  grade?: string;
  allergy_notes?: string;
  care_notes?: string;
}

export const fullName = ({ first_name, last_name }: Person) => `${first_name} ${last_name}`;

export const initials = ({ first_name, last_name }: Person) =>
  `${first_name.charAt(0)}${last_name.charAt(0)}`.toUpperCase();

export const findByPhone = (data: Fixtures, phone: string) =>
  data.list<Person>('people').find(person => person.phone === phone);

/** Throws a 409 if another user signs in with this number. */
export function checkIsFree(data: Fixtures, phone: string, person: Person): void {
  const owner = findByPhone(data, phone);
  if (owner && owner !== person) throw new HttpError(409, 'This number belongs to another user.');
}

export function findOrAddByEmail(
  data: Fixtures,
  names: Pick<Person, 'email' | 'first_name' | 'last_name'>,
): Person {
  const people = data.list<Person>('people');
  const existing = people.find(({ email }) => email === names.email);
  if (existing) return existing;
  const id = randomUUID();
  const added = { id, profile_id: `profile-${id}`, ...names };
  people.push(added);
  return added;
}

/** The signed-in user who sends the request. Throws a 403 for a guest. */
export function findCaller(data: Fixtures, caller?: Claims): Person {
  if (!caller?.sub) throw new HttpError(403, 'Only a signed-in user can do this.');
  return data.find('people', caller.sub);
}

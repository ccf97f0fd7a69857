import { randomUUID } from 'node:crypto';

import type { Fixtures } from './fixtures.ts';
import { Refusal } from './http/refusal.ts';
import type { Claims } from './token.ts';

/** Somebody with an account, as `fixtures/people.json` holds them. */
export interface Person {
  id: string;
  profile_id: string;
  first_name: string;
  last_name: string;
  email: string;
  /** Takes sign-in codes. With its calling code, as in "+13035550142". */
  phone?: string;
  /** Given by its owner, but not confirmed by a code yet. */
  new_phone?: string;
  /** The id of an image. */
  picture?: string;
  /** By the key of an app. */
  roles?: Record<string, string[]>;
}

export const fullName = ({ first_name, last_name }: Person) => `${first_name} ${last_name}`;

export const initials = ({ first_name, last_name }: Person) =>
  `${first_name.charAt(0)}${last_name.charAt(0)}`.toUpperCase();

export const findByPhone = (data: Fixtures, phone: string) =>
  data.list<Person>('people').find(person => person.phone === phone);

/** Refuses a number that somebody else signs in with. */
export function checkIsFree(data: Fixtures, phone: string, person: Person): void {
  const owner = findByPhone(data, phone);
  if (owner && owner !== person) throw new Refusal(409, 'This number belongs to somebody else.');
}

export function findOrAddByEmail(
  data: Fixtures,
  names: Pick<Person, 'email' | 'first_name' | 'last_name'>,
): Person {
  const people = data.list<Person>('people');
  const known = people.find(({ email }) => email === names.email);
  if (known) return known;
  const id = randomUUID();
  const added = { id, profile_id: `profile-${id}`, ...names };
  people.push(added);
  return added;
}

/** The person who asks. A guest gets a 403. */
export function findCaller(data: Fixtures, caller?: Claims): Person {
  if (!caller?.sub) throw new Refusal(403, 'Only somebody who has signed in can do this.');
  return data.find('people', caller.sub);
}

import { randomUUID } from 'node:crypto';

import type { ChatUser } from './chat/world.ts';
import type { Fixtures } from './fixtures.ts';
import { HttpError } from './http/http-error.ts';
import type { PhoneCountry } from './phone-number.ts';
import type { Claims } from './token.ts';

/** A user account: a record in `fixtures/people.json`. */
export interface Person {
  id: string;
  profile_id: string;
  first_name: string;
  last_name: string;
  /** Only people with an e-mail address can sign in. */
  email?: string;
  /** An address that the user has entered, but not yet confirmed with a code. */
  new_email?: { address: string; sent_at: string };
  /** Without one, any old password is right. */
  password?: string;
  /** The number to sign in with, including the country code: "+13035550142". */
  phone?: string;
  /** A number that the user has entered, but not confirmed with a code. Empty: they want none. */
  new_phone?: string;
  /** The countries of their numbers outside the United States. */
  phone_countries?: Record<string, PhoneCountry>;
  /** The id of an image. */
  picture?: string;
  /** The postal address. */
  address?: Record<string, string>;
  /** Maps the key of an app to the user's roles there. */
  roles?: Record<string, string[]>;

  /** Default: long ago. */
  created_at?: string;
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

/** The number on somebody's account, which needn't be the one to sign in with. */
export const phoneOf = ({ new_phone, phone }: Person) => new_phone ?? phone;

export const findByPhone = (data: Fixtures, phone: string) =>
  data.list<Person>('people').find(person => person.phone === phone);

/** Throws a 409 if another user signs in with this number. */
export function checkIsFree(data: Fixtures, phone: string, person: Person): void {
  const owner = findByPhone(data, phone);
  if (owner && owner !== person) throw new HttpError(409, 'This number belongs to another user.');
}

export const findByEmail = (data: Fixtures, address: string) =>
  data.list<Person>('people').find(({ email }) => email === address);

/** Changes a person everywhere: the chats have a copy of the name and the picture. */
export function changePerson(data: Fixtures, person: Person, changes: Partial<Person>): void {
  Object.assign(person, changes);
  const user = data.list<ChatUser>('chat-users').find(({ id }) => id === person.id);
  if (user) Object.assign(user, { nickname: fullName(person), picture: person.picture });
}

export function findOrAddByEmail(
  data: Fixtures,
  names: Pick<Person, 'first_name' | 'last_name'> & { email: string },
): Person {
  const existing = findByEmail(data, names.email);
  if (existing) return existing;
  const id = randomUUID();
  const added = { id, profile_id: `profile-${id}`, ...names };
  data.list<Person>('people').push(added);
  return added;
}

/** The signed-in user who sends the request. Throws a 403 for a guest. */
export function findCaller(data: Fixtures, caller?: Claims): Person {
  if (!caller?.sub) throw new HttpError(403, 'Only a signed-in user can do this.');
  return data.find('people', caller.sub);
}

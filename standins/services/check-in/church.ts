import type { App } from '../accounts.ts';
import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import type { ServiceRequest } from '../http/service.ts';
import { findCaller, type Person } from '../people.ts';

type Caller = Pick<ServiceRequest, 'data' | 'caller'>;

/** The organisation of Grace Church, to which everybody belongs who has no other. */
const defaultOrgKey = 'grace';

export const orgOf = ({ org_key = defaultOrgKey }: Pick<Person, 'org_key'>) => org_key;

/** The app of the kiosk that sends the request. Throws a 403 for everybody else. */
export function findKioskApp({ data, caller }: Caller): App {
  if (!caller?.device) throw new HttpError(403, 'Only a kiosk can do this.');
  return data.find<App>('apps', Object.keys(caller.apps)[0]);
}

/** A kiosk sees its whole church, a member their household and its guests. */
export function visiblePeople({ data, caller }: Caller): Person[] {
  const people = data.list<Person>('people');
  if (caller?.device) {
    const { org_key } = findKioskApp({ data, caller });
    return people.filter(person => orgOf(person) === org_key);
  }
  const member = findCaller(data, caller);
  const guests = relationshipsOf(data, member.household).map(({ person }) => person);
  return people.filter(
    person =>
      person === member ||
      (member.household && person.household === member.household) ||
      guests.includes(person.id),
  );
}

/** A record in `fixtures/household-relationships.json`. */
export interface Relationship {
  id: string;
  type: 'guest' | 'trusted_person';
  household: string;
  person: string;
}

export const relationshipsOf = (data: Fixtures, householdId?: string) =>
  data
    .list<Relationship>('household-relationships')
    .filter(({ household }) => household === householdId);

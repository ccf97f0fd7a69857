/*
 * Serves profiles, which are views of the `Person` records, and the account of the signed-in user.
 * Reading goes from `findPerson` through `profileResource` to `embedOnly`, which keeps the
 * requested parts. Writing goes through `readProfile` first, which checks for duplicates and
 * translates the names of fields, so that a new or changed person is stored only after all checks
 * have passed.
 */
import { randomUUID } from 'node:crypto';

import { findKioskApp, orgOf, visiblePeople } from './check-in/church.ts';
import { resolveTime } from './clock.ts';
import type { Fixtures } from './fixtures.ts';
import { embedOnly, type Resource } from './http/collection.ts';
import { HttpError } from './http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from './http/service.ts';
import { changePerson, findCaller, type Person, phoneOf } from './people.ts';

/** Simulates the people service, and the record of a user's account, which names the profiles. */
export const profiles: Service = {
  token: 'required',
  routes: {
    'GET /end-user-auth/v1/end-users/:id': ({ params, query, data, caller }) => {
      const person = findCaller(data, caller);
      if (person.id !== params.id) throw new HttpError(403, 'This is the account of another user.');
      // Copies these four fields by name, which keeps the rest of the record, such as the
      // password, out of the account.
      const { id, first_name, last_name, email } = person;
      const account = { id, first_name, last_name, email };
      const resource = { ...account, _embedded: { profiles: [profileResource(data, person)] } };
      return { body: embedOnly(resource, query.get('include')) };
    },

    'GET /people/v1/profiles/:id': request => respond(request, findPerson(request)),

    'POST /people/v1/profiles': request => {
      const { org_key } = findKioskApp(request);
      const change = readProfile(request);
      // Only a new profile needs both names. A PATCH may omit them, and then they stay as they
      // are.
      if (!change.first_name || !change.last_name) throw new HttpError(422, 'A name is missing.');
      const id = randomUUID();
      const created = { id, profile_id: `profile-${id}`, created_at: resolveTime('now') };
      // `change` comes last, but can't replace the ids or the organisation, as `readProfile`
      // returns none of these.
      const person = { ...created, org_key, ...change } as Person;
      request.data.list<Person>('people').push(person);
      return { status: 201, ...respond(request, person) };
    },

    'PATCH /people/v1/profiles/:id': request => {
      const person = findPerson(request);
      // Passing the person exempts them from the duplicate check, so they can send their own
      // address again. `changePerson` updates the copy in the chats as well.
      changePerson(request.data, person, readProfile(request, person));
      return respond(request, person);
    },
  },
};

/** The fields of a record that somebody writes. Throws a 409 if another person has its contact data. */
function readProfile(request: ServiceRequest, person?: Person): Partial<Person> {
  const { first_name, last_name, academic_grade, _embedded, ...fields } = readRecord(
    request.body,
  ) as Partial<Person> & {
    academic_grade?: { name: string } | null;
    _embedded?: { address?: Person['address']; household?: { id: string } | null };
  };
  // Addresses are compared without regard to case, and numbers by their national part. Missing
  // values are dropped, or two people without an e-mail address would count as duplicates.
  const contact = [fields.email?.toLowerCase(), nationalNumber(fields.phone)].filter(Boolean);
  const isTaken = visiblePeople(request).some(
    other =>
      other !== person &&
      [other.email?.toLowerCase(), nationalNumber(phoneOf(other))].some(
        value => value && contact.includes(value),
      ),
  );
  if (isTaken)
    throw new HttpError(409, 'Somebody has this e-mail address or phone number already.');

  const written = ['email', 'phone', 'household_role', 'gender', 'date_of_birth'] as const;
  const notes = ['allergy_notes', 'care_notes'] as const;
  // A field that is absent from the request stays unchanged, but `null` clears it: `{gender:
  // null}` becomes `{gender: undefined}`, which `Object.assign` then writes over the old value.
  // The grade and the household work the same way, whereas an empty name is ignored.
  const changed = [...written, ...notes].filter(name => fields[name] !== undefined);
  return {
    ...(first_name && { first_name }),
    ...(last_name && { last_name }),
    ...Object.fromEntries(changed.map(name => [name, fields[name] ?? undefined])),
    ...(academic_grade !== undefined && { grade: academic_grade?.name }),
    ...(_embedded?.address && { address: _embedded.address }),
    ...(_embedded?.household !== undefined && { household: _embedded.household?.id }),
  };
}

/**
 * Makes different spellings comparable: "+1 303 555 0142" and "3035550142" both become
 * "3035550142".
 */
const nationalNumber = (phone?: string) => phone?.replace(/\D/g, '').slice(-10);

const respond = ({ data, query }: ServiceRequest, person: Person) => ({
  body: embedOnly(profileResource(data, person), withAccount(query.get('include'))),
});

/** The related records that come with each profile, whether or not they are requested. */
const always = ['household', 'end-user', 'photo'];

/** What to include in profiles, or in the profiles at a path such as "members.". */
export const withAccount = (include: string | null, path = '') =>
  [include, ...always.map(name => path + name)].filter(Boolean).join(',');

/** The person with the given profile. Default: the one in the address. */
export function findPerson(request: ServiceRequest, id = request.params.id): Person {
  // Searches only the people whom this request may see, so anybody else's profile gives a 404 too.
  const person = visiblePeople(request).find(({ profile_id }) => profile_id === id);
  if (!person) throw new HttpError(404, 'There is no such profile.');
  return person;
}

/**
 * The `id` of a profile is the `profile_id`; the person's own `id` appears only in the embedded
 * `end-user`. The phone number loses its plus, and an empty `new_phone` leads to no number at all,
 * even if the person signs in with one.
 */
export function profileResource(data: Fixtures, person: Person): Resource & { id: string } {
  const { id, profile_id, first_name, last_name, email, picture, address, grade } = person;
  const { household_role = null, gender, date_of_birth, allergy_notes, care_notes } = person;
  const { created_at = resolveTime('now-700d') } = person;
  return {
    id: profile_id,
    org_key: orgOf(person),
    first_name,
    last_name,
    email,
    phone: phoneOf(person)?.replace('+', '') || undefined,
    household_role,
    gender,
    date_of_birth,
    academic_grade: grade ? { name: grade } : null,
    allergy_notes,
    care_notes,
    created_at,
    _embedded: {
      'end-user': { id, first_name, last_name, email },
      household: person.household ? data.find('households', person.household) : undefined,
      photo: picture ? { id: picture } : undefined,
      address,
    },
  } as Resource & { id: string };
}

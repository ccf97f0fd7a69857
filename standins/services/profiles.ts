import { orgOf, visiblePeople } from './check-in/church.ts';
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
      const { id, first_name, last_name, email } = person;
      const account = { id, first_name, last_name, email };
      const resource = { ...account, _embedded: { profiles: [profileResource(data, person)] } };
      return { body: embedOnly(resource, query.get('include')) };
    },

    'GET /people/v1/profiles/:id': request => respond(request, findProfile(request)),

    'PATCH /people/v1/profiles/:id': request => {
      const person = findProfile(request);
      const { first_name, last_name, _embedded } = readRecord(request.body) as Partial<Person> & {
        _embedded?: { address?: Person['address'] };
      };
      changePerson(request.data, person, {
        ...(first_name && { first_name }),
        ...(last_name && { last_name }),
        ...(_embedded?.address && { address: _embedded.address }),
      });
      return respond(request, person);
    },
  },
};

const respond = ({ data, query }: ServiceRequest, person: Person) => ({
  body: embedOnly(profileResource(data, person), withAccount(query.get('include'))),
});

/** The related records that come with each profile, whether or not they are requested. */
const always = ['household', 'end-user', 'photo'];

/** What to include in profiles, or in the profiles at a path such as "members.". */
export const withAccount = (include: string | null, path = '') =>
  [include, ...always.map(name => path + name)].filter(Boolean).join(',');

function findProfile(request: ServiceRequest): Person {
  const { id } = request.params;
  const person = visiblePeople(request).find(({ profile_id }) => profile_id === id);
  if (!person) throw new HttpError(404, 'There is no such profile.');
  return person;
}

export function profileResource(data: Fixtures, person: Person): Resource & { id: string } {
  const { id, profile_id, first_name, last_name, email, picture, address, grade } = person;
  const { household_role = null, gender, date_of_birth, allergy_notes, care_notes } = person;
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
    _embedded: {
      'end-user': { id, first_name, last_name, email },
      household: person.household ? data.find('households', person.household) : undefined,
      photo: picture ? { id: picture } : undefined,
      address,
    },
  } as Resource & { id: string };
}

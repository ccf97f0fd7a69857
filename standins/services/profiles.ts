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
      const resource = { ...account, _embedded: { profiles: [profileResource(person)] } };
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

const respond = ({ query }: ServiceRequest, person: Person) => ({
  body: embedOnly(profileResource(person), query.get('include')),
});

/** Users read and change only their own profile. */
function findProfile({ data, caller, params }: ServiceRequest): Person {
  const person = findCaller(data, caller);
  if (person.profile_id !== params.id) throw new HttpError(404, 'There is no such profile.');
  return person;
}

function profileResource(person: Person): Resource & { id: string } {
  const { profile_id: id, first_name, last_name, email, address } = person;
  const profile = { id, first_name, last_name, email, phone: phoneOf(person) || undefined };
  return { ...profile, _embedded: { address } };
}

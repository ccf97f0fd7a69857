import type { Fixtures } from './fixtures.ts';
import { listAnswer } from './http/collection.ts';
import { Refusal } from './http/refusal.ts';
import { type Call, readRecord, type Service } from './http/service.ts';
import { findCaller, type Person } from './people.ts';

/** When somebody serves, as `fixtures/assignments.json` holds it. */
interface Assignment {
  id: string;
  /** Who sees it: the person, or whoever looks after their household. */
  listed_for: string;
  person: string;
  team: string;
  position: string;
  confirmation_status: 'unknown' | 'confirmed' | 'denied';
  confirmation_reason?: string;
  event: { id: string; title: string; start_at: string; minutes: number; image?: string };
}

const statuses = ['confirmed', 'denied'];

/** The way to the church-management system, where volunteers are asked to serve. */
export const assignments: Service = {
  token: 'required',
  routes: {
    'GET /zedoz-proxy/v1/assignments': call => {
      const { data, query } = call;
      const listed = assignmentsOf(call).map(assignment => assignmentResource(data, assignment));
      // whoever asks for profiles also learns whose accounts they belong to
      const include = query.get('include')?.replace('profile', 'profile.end-user');
      return listAnswer('assignments', listed, query, include);
    },

    'PATCH /zedoz-proxy/v1/assignments/:id/response': call => {
      const { confirmation_status: status, confirmation_reason: reason } = readRecord(call.body);
      const assignment = assignmentsOf(call).find(({ id }) => id === call.params.id);
      if (!assignment) throw new Refusal(404, `You have no assignment ${call.params.id}.`);
      if (!statuses.includes(status as string))
        throw new Refusal(422, `The answer is one of ${statuses.join(' and ')}.`);
      Object.assign(assignment, { confirmation_status: status, confirmation_reason: reason });
      return { body: assignmentResource(call.data, assignment) };
    },

    'GET /zedoz-proxy/v1/events/:id/image': ({ params, data }) => {
      const found = data
        .list<Assignment>('assignments')
        .find(({ event }) => event.id === params.id && event.image);
      if (!found) throw new Refusal(404, `${params.id} has no picture.`);
      const location = `/images/image.png?id=${found.event.image}&w=200&h=200`;
      return { status: 302, headers: { location } };
    },
  },
};

function assignmentsOf({ data, caller }: Call): Assignment[] {
  const { id } = findCaller(data, caller);
  return data.list<Assignment>('assignments').filter(({ listed_for }) => listed_for === id);
}

function assignmentResource(data: Fixtures, assignment: Assignment) {
  const { id, team, position, confirmation_status, confirmation_reason, event } = assignment;
  const { minutes, image, ...fields } = event;
  const end = new Date(Date.parse(event.start_at) + minutes * 60_000);
  const person = data.find<Person>('people', assignment.person);
  return {
    ...{ id, team, position, confirmation_status, confirmation_reason },
    _embedded: {
      profile: {
        id: person.profile_id,
        first_name: person.first_name,
        last_name: person.last_name,
        _embedded: { 'end-user': { id: person.id } },
      },
      'zedoz-event': {
        ...fields,
        end_at: end.toISOString(),
        _links: image && { image: { href: `{origin}/zedoz-proxy/v1/events/${event.id}/image` } },
      },
    },
  };
}

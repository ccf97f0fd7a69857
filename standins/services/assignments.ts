/*
 * Lists the assignments that a user may see, records the user's answers and redirects to the
 * images of events. Both the list and the answers start from `assignmentsOf`, so users can answer
 * exactly what they can see. `assignmentResource` then turns a record into the response, adding
 * the volunteer's profile and the end of the event.
 */
import type { Fixtures } from './fixtures.ts';
import { listResponse } from './http/collection.ts';
import { HttpError } from './http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from './http/service.ts';
import { findCaller, type Person } from './people.ts';

/** A volunteer's assignment to an event: a record in `fixtures/assignments.json`. */
interface Assignment {
  id: string;
  /** The id of the user who sees it: the volunteer, or another member of the same household. */
  listed_for: string;
  /** The id of the volunteer. */
  person: string;
  team: string;
  position: string;
  confirmation_status: 'unknown' | 'confirmed' | 'denied';
  confirmation_reason?: string;
  event: { id: string; title: string; start_at: string; minutes: number; image?: string };
}

/**
 * Leaves out `unknown`, so an answer can be changed but not withdrawn.
 */
const statuses = ['confirmed', 'denied'];

/** Simulates the proxy to the church-management system, which schedules volunteers. */
export const assignments: Service = {
  token: 'required',
  routes: {
    'GET /zedoz-proxy/v1/assignments': request => {
      const { data, query } = request;
      const own = assignmentsOf(request).map(assignment => assignmentResource(data, assignment));
      // a profile always comes with the user that it belongs to
      const include = query.get('include')?.replace('profile', 'profile.end-user');
      query.set('page[size]', '1000'); // this service sends its whole list at once
      return listResponse('assignments', own, query, include);
    },

    'PATCH /zedoz-proxy/v1/assignments/:id/response': request => {
      const { confirmation_status: status, confirmation_reason: reason } = readRecord(request.body);
      // Searches only the caller's own list, so an assignment of someone else ends in a 404.
      const assignment = assignmentsOf(request).find(({ id }) => id === request.params.id);
      if (!assignment) throw new HttpError(404, `You have no assignment ${request.params.id}.`);
      // Checked before the record is touched, so a refused answer leaves the earlier one in place.
      if (!statuses.includes(status as string))
        throw new HttpError(422, `confirmation_status must be ${statuses.join(' or ')}.`);
      // Changes the record itself, so that later lists show the answer. An answer without a reason
      // clears the previous reason.
      Object.assign(assignment, { confirmation_status: status, confirmation_reason: reason });
      return { body: assignmentResource(request.data, assignment) };
    },

    'GET /zedoz-proxy/v1/events/:id/image': ({ params, data }) => {
      // Several assignments can share an event, so this looks for one whose event also has an
      // image.
      const assignment = data
        .list<Assignment>('assignments')
        .find(({ event }) => event.id === params.id && event.image);
      if (!assignment) throw new HttpError(404, `The event ${params.id} has no image.`);
      const location = `/images/image.png?id=${assignment.event.image}&w=200&h=200`;
      return { status: 302, headers: { location } };
    },
  },
};

function assignmentsOf({ data, caller }: ServiceRequest): Assignment[] {
  const { id } = findCaller(data, caller);
  // Compares `listed_for`, not `person`: an assignment of Daniel that is listed for Sofia appears
  // in her list.
  return data.list<Assignment>('assignments').filter(({ listed_for }) => listed_for === id);
}

function assignmentResource(data: Fixtures, assignment: Assignment) {
  const { id, team, position, confirmation_status, confirmation_reason, event } = assignment;
  // `minutes` and `image` are internal to the fixtures. The response has `end_at` and a link in
  // their place.
  const { minutes, image, ...fields } = event;
  // An event that starts at 10:00 and takes 90 minutes adds 5,400,000 ms and ends at 11:30.
  const end = new Date(Date.parse(event.start_at) + minutes * 60_000);
  // The profile is that of the volunteer, who may differ from the user who is asking.
  const person = data.find<Person>('people', assignment.person);
  return {
    id,
    team,
    position,
    confirmation_status,
    confirmation_reason,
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

/*
 * Keeps attendance of group events in two forms, marks for single people and headcounts, and shows
 * it to the managers of the group. Requests that write go through `managedEvent`, which throws for
 * anybody else, while lists go through `managedOnly`, which leaves out what the caller doesn't
 * manage. A record holds just the id of its event, and the event leads to the group and its
 * channel. The event routes use `countsOf` for their totals and `forgetAttendance` when an event
 * is deleted.
 */
import { randomUUID } from 'node:crypto';

import { memberOf } from '../chat/groups.ts';
import type { Fixtures } from '../fixtures.ts';
import { listResponse, type Resource } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { channelOf, isManager, managedChannel } from './channels.ts';
import type { GroupEvent } from './event-records.ts';
import { endUserResource } from './people.ts';
import { prepareSeries } from './series.ts';

/** Whether somebody came: a record in `fixtures/group-attendances.json`. */
interface Attendance {
  id: string;
  event: string;
  /** The id of the person, who may have left the group since. */
  user: string;
  attended: boolean;
}

/** A record in `fixtures/group-headcounts.json`. */
interface Headcount {
  id: string;
  event: string;
  /** The guests, if the members are marked one by one. Otherwise everybody. */
  count: number;
}

/** Who came to the events of a group. Only its managers see it. */
export const attendance: Service = {
  token: 'required',
  routes: {
    'GET /groups/v1/attendances': request => {
      const visible = managedOnly(request, attendancesOf(request.data));
      const resources = visible.map(one => attendanceResource(request, one));
      return listResponse('attendances', resources, request.query, including(request, 'end-user'));
    },

    'POST /groups/v1/attendances-multiple': request => {
      if (!Array.isArray(request.body)) throw new HttpError(400, 'The body must be a list.');
      // Checks the whole list before the first write. If the third of five entries names an event
      // that the caller doesn't manage, none of the five is saved.
      const sent = request.body.map(one => {
        const { attended, _embedded } = readRecord(one) as any;
        const event = managedEvent(request, _embedded.event.id);
        return { event: event.id, user: String(_embedded['end-user'].id), attended: !!attended };
      });
      const all = attendancesOf(request.data);
      for (const one of sent) {
        // An event has one mark per person: a later one overwrites `attended` and keeps the id of
        // the record. As new marks join `all` during the loop, a person who is twice in the same
        // body ends up with the last value.
        const known = all.find(({ event, user }) => event === one.event && user === one.user);
        if (known) Object.assign(known, one);
        else all.push({ id: randomUUID(), ...one });
      }
      // Counts the entries that were sent, whether they added a mark or corrected one.
      return { status: 201, body: { count: sent.length } };
    },

    'GET /groups/v1/headcounts': request => {
      const visible = managedOnly(request, headcountsOf(request.data)).map(headcountResource);
      return listResponse('headcounts', visible, request.query, including(request, 'event'));
    },

    'POST /groups/v1/headcounts': request => {
      const { count, _embedded } = readRecord(request.body) as any;
      const event = managedEvent(request, _embedded.event.id).id;
      const headcount = { id: randomUUID(), event, count: readCount(count) };
      headcountsOf(request.data).push(headcount);
      return { status: 201, body: headcountResource(headcount) };
    },

    'PATCH /groups/v1/headcounts/:id': request => {
      const headcount = request.data.find<Headcount>('group-headcounts', request.params.id);
      // Called for its check alone: it throws before the count changes if the caller isn't a
      // manager.
      managedEvent(request, headcount.event);
      headcount.count = readCount(readRecord(request.body).count);
      return { body: headcountResource(headcount) };
    },
  },
};

const attendancesOf = (data: Fixtures) => data.list<Attendance>('group-attendances');
const headcountsOf = (data: Fixtures) => data.list<Headcount>('group-headcounts');

/**
 * Joins the names of what to embed. Without `include` the last entry is null, and the filter keeps
 * it from leaving a comma at the end.
 */
const including = ({ query }: ServiceRequest, always: string) =>
  [always, 'event', 'group', 'event-snapshot', 'profile.photo', query.get('include')]
    .filter(Boolean)
    .join();

/**
 * Accepts 0 and 12, and refuses -1, 2.5 and also the string "12", because `Number.isInteger` is
 * false for anything but a number.
 */
function readCount(count: unknown): number {
  if (Number.isInteger(count) && Number(count) >= 0) return Number(count);
  throw new HttpError(400, 'The headcount must be a whole number.');
}

/**
 * Calls `prepareSeries` before the lookup, as `eventsOf` and `findEvent` do for the event routes.
 */
function managedEvent(request: ServiceRequest, id: string): GroupEvent {
  prepareSeries(request.data);
  const event = request.data.find<GroupEvent>('group-events', id);
  managedChannel(request, event.group);
  return event;
}

/**
 * Drops records whose event no longer exists, without an error. An event whose group has no
 * channel is different: `channelOf` throws, and the whole request ends in a 404.
 */
function managedOnly<One extends { event: string }>(request: ServiceRequest, all: One[]): One[] {
  const { data, caller } = request;
  return all.filter(({ event }) => {
    const found = data.list<GroupEvent>('group-events').find(({ id }) => id === event);
    return found && isManager(channelOf(request, found.group), caller?.sub);
  });
}

const headcountResource = ({ event, ...fields }: Headcount) =>
  ({ ...fields, app_key: 'CHURCH', _embedded: { event: { id: event } } }) as Resource;

function attendanceResource(request: ServiceRequest, { user, ...fields }: Attendance): Resource {
  const { data } = request;
  const { id, group, start_at, timezone } = data.find<GroupEvent>('group-events', fields.event);
  const endUser = endUserResource(data, user);
  // Undefined for somebody who has left the group, who then appears as a plain member below.
  const role = memberOf(channelOf(request, group), user)?.role;
  // Collects the starts of the events in this group that the person came to; the last one after
  // sorting becomes `last_attended`, or undefined if there is none. They are sorted as text, which
  // is the order of time while all have the same format and offset. Each mark needs its event
  // here, so marks have to go when an event does.
  const visits = attendancesOf(data)
    .filter(one => one.user === user && one.attended)
    .map(one => data.find<GroupEvent>('group-events', one.event))
    .filter(event => event.group === group)
    .map(event => event.start_at);
  return {
    id: fields.id,
    app_key: 'CHURCH',
    attended: fields.attended,
    last_attended: visits.toSorted().at(-1),
    _embedded: {
      event: { id },
      'event-snapshot': { id, start_at, timezone },
      group: { id: group },
      'end-user': endUser,
      profile: endUser._embedded.profiles[0],
      'group-member': {
        id: `${group}-${user}`,
        role: role === 'operator' ? 'manager' : 'member',
      },
    },
  } as Resource;
}

/** How many came, or undefined until somebody has taken attendance. */
export function countsOf(data: Fixtures, { id }: Pick<GroupEvent, 'id'>) {
  const marks = attendancesOf(data).filter(({ event }) => event === id);
  const headcount = headcountsOf(data).find(({ event }) => event === id);
  // A headcount of 0 is still a record, so it gives totals of zero and not undefined.
  if (!marks.length && !headcount) return undefined;
  // With one person marked present, one absent and a headcount of 3, `attended` is 1, the total 1
  // + 3 = 4, and `missed` 2 - 1 = 1.
  const attended = marks.filter(one => one.attended).length;
  const total_headcount = headcount?.count ?? 0;
  return { total: attended + total_headcount, missed: marks.length - attended, total_headcount };
}

/**
 * Removes the marks and headcounts of one event from the stored lists. `filter` makes a new array
 * to loop over, so the splices don't make the loop skip entries.
 */
export function forgetAttendance(data: Fixtures, id: string): void {
  for (const list of [attendancesOf(data), headcountsOf(data)])
    for (const one of list.filter(({ event }) => event === id))
      list.splice((list as object[]).indexOf(one), 1);
}

/*
 * Serves single events and series of them. A series holds the rules and the common fields, while
 * its dates are ordinary event records that carry the id of the series, so one date can be read,
 * changed or deleted like any other event. Handlers that write check with `managedChannel` before
 * they change a record, and those that answer with an event build it in `eventResource`.
 * `eventsOf`, `findEvent` and `findSeries` call `prepareSeries` before they read, so new code
 * should get its records through them.
 */
import { randomUUID } from 'node:crypto';

import { embedOnly, listResponse, type Resource } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { imageResource } from '../images/resource.ts';
import { countsOf, forgetAttendance } from './attendance.ts';
import { groupIdOf, isReader, managedChannel } from './channels.ts';
import {
  type GroupEvent,
  groupOf,
  pickShared,
  readEvent,
  type SharedFields,
} from './event-records.ts';
import { type GroupLocation, locationResource } from './places.ts';
import { prepareSeries, type Series, updateDates } from './series.ts';

/**
 * Embedded in lists and single answers alike. `sessions` isn't among them: `answer` adds it, but a
 * list has it only if `include` asks for it.
 */
const always = 'calendar,group,images,location.address,repeating-event';

/** The events of groups. Only the managers of a group can change them. */
export const groupEvents: Service = {
  token: 'optional',
  routes: {
    'GET /groups/v1/events': request => {
      // Events of private groups are left out for strangers without an error, while a request for
      // one such event ends in a 403.
      const events = eventsOf(request)
        .filter(({ group }) => isReader(request, group))
        .map(event => eventResource(request, event));
      const include = request.query.get('include');
      return listResponse(
        'events',
        events,
        request.query,
        [always, include].filter(Boolean).join(),
      );
    },

    'GET /groups/v1/events/:id': request => {
      const event = findEvent(request);
      if (!isReader(request, event.group))
        throw new HttpError(403, 'Only members can see the events of a private group.');
      return answer(request, event);
    },

    'POST /groups/v1/events': request => {
      const group = groupOf(request.body);
      managedChannel(request, group);
      // `readEvent` gives a new event neither an id nor a group, so both are added here.
      const event = { ...readEvent(request.body), id: randomUUID(), group };
      eventsOf(request).push(event);
      return { ...answer(request, event), status: 201 };
    },

    'PATCH /groups/v1/events/:id': request => {
      const event = findEvent(request);
      managedChannel(request, event.group);
      // `readEvent` checks the merged event before anything is assigned, so a 400 leaves the
      // record as it was. New `images` come with `image: undefined`, which `Object.assign` copies
      // too, so the old image goes.
      Object.assign(event, readEvent(request.body, event));
      return answer(request, event);
    },

    'DELETE /groups/v1/events/:id': request => {
      const event = findEvent(request);
      managedChannel(request, event.group);
      removeEvent(request, event);
      const series = seriesOf(request, event);
      // Remembers the day, so that a later change of the series doesn't bring the deleted date
      // back.
      if (series) series.deleted = [...(series.deleted ?? []), event.day!];
      return { status: 204 };
    },

    'GET /groups/v1/repeating-events/:id': request => answerSeries(request, findSeries(request)),

    'POST /groups/v1/repeating-events': request => {
      const group = groupOf(request.body);
      managedChannel(request, group);
      const series = readSeries(request.body, { id: randomUUID(), group });
      // Runs before the series is stored: if it throws, no series is added.
      updateDates(request.data, series, true);
      request.data.list<Series>('group-series').push(series);
      return { ...answerSeries(request, series), status: 201 };
    },

    'PATCH /groups/v1/repeating-events/:id': request => {
      const series = findSeries(request);
      managedChannel(request, series.group);
      // A new object, so the stored series keeps its old rules until `updateDates` has succeeded.
      // The result is then copied into the stored record, which stays the same object in the list.
      const changed = readSeries(request.body, series);
      updateDates(request.data, changed);
      Object.assign(series, changed);
      return answerSeries(request, series);
    },

    'DELETE /groups/v1/repeating-events/:id': request => {
      const series = findSeries(request);
      managedChannel(request, series.group);
      // `datesOf` returns a new array, so removing events from the stored list doesn't disturb the
      // loop.
      for (const event of datesOf(request, series)) removeEvent(request, event);
      const all = request.data.list<Series>('group-series');
      all.splice(all.indexOf(series), 1);
      return { status: 204 };
    },
  },
};

export const calendarOf = (group: string) => `calendar-${group}`;

/**
 * Returns the stored list itself: the POST handler pushes to it and `removeEvent` splices it.
 */
function eventsOf({ data }: ServiceRequest): GroupEvent[] {
  prepareSeries(data);
  return data.list<GroupEvent>('group-events');
}

function findEvent(request: ServiceRequest): GroupEvent {
  prepareSeries(request.data);
  return request.data.find<GroupEvent>('group-events', request.params.id);
}

function findSeries(request: ServiceRequest): Series {
  prepareSeries(request.data);
  return request.data.find<Series>('group-series', request.params.id);
}

/**
 * Undefined for a single event, as no series has an undefined id.
 */
const seriesOf = ({ data }: ServiceRequest, event: GroupEvent) =>
  data.list<Series>('group-series').find(({ id }) => id === event.series);

/**
 * Sorts by the parsed time, so starts with different offsets still come in the right order.
 */
const datesOf = (request: ServiceRequest, { id }: Series) =>
  eventsOf(request)
    .filter(({ series }) => series === id)
    .toSorted((a, b) => Date.parse(a.start_at) - Date.parse(b.start_at));

/**
 * Takes the stored object, which `indexOf` finds by identity. The attendance has to go as well,
 * because the list of attendances looks up the event of each mark.
 */
function removeEvent(request: ServiceRequest, event: GroupEvent): void {
  const events = eventsOf(request);
  events.splice(events.indexOf(event), 1);
  forgetAttendance(request.data, event.id);
}

const minuteMs = 60_000;

/**
 * Reads a series as if it were an event, so the same checks apply. The result has no start or end,
 * just the length, so the body of a PATCH has to name both again or `readEvent` answers with a
 * 400.
 */
function readSeries(body: unknown, before: Partial<Series> & Pick<Series, 'id' | 'group'>): Series {
  const event = readEvent(body, before);
  // A body without rules keeps the earlier ones, and a new series then gets an empty list.
  const { repetition_rules = before.repetition_rules ?? [] } = readRecord(body);
  // From 12:00 to 13:30 it is 5,400,000 ms, which gives an `event_duration` of 90 minutes.
  const length = Date.parse(event.end_at) - Date.parse(event.start_at);
  return {
    id: before.id,
    deleted: before.deleted,
    ...pickShared(event),
    repetition_rules: repetition_rules as string[],
    event_duration: length / minuteMs,
  };
}

const answer = (request: ServiceRequest, event: GroupEvent) => ({
  body: embedOnly(eventResource(request, event), `${always},sessions`),
});

/**
 * Embeds the dates in order of time, each in the same form as the answer for a single event.
 */
const answerSeries = (request: ServiceRequest, series: Series) => {
  const { id, repetition_rules, title } = series;
  const event = datesOf(request, series).map(date => answer(request, date).body);
  return { body: { id, title, repetition_rules, _embedded: { event } } };
};

/**
 * The event's own `images` win, even if the list is empty, so a manager can take all pictures
 * away. Without that list, a single `image` stands for three sizes; with neither, the result is
 * empty.
 */
function imagesOf({ data }: ServiceRequest, { image, images }: SharedFields) {
  const sizes = ['wide', 'banner', 'square'].map(type => ({ id: image!, type }));
  return (images ?? (image ? sizes : [])).map(({ id, type }) =>
    imageResource(data, id, type as 'wide'),
  );
}

/**
 * Turns a record into the answer of the API. A missing series or location stays undefined, and a
 * group without a channel gives no name but doesn't fail. An event has exactly one session, whose
 * id is derived from its own and which carries the note and the counts.
 */
function eventResource(request: ServiceRequest, record: GroupEvent): Resource {
  const { id, group, title, description, start_at, end_at, timezone, all_day = false } = record;
  const { data, chat } = request;
  const series = seriesOf(request, record);
  const location = data
    .list<GroupLocation>('group-locations')
    .find(place => place.id === record.location);
  const channel = chat.groups.channels.find(one => groupIdOf(one) === group);
  return {
    id,
    title,
    description,
    start_at,
    end_at,
    timezone,
    all_day,
    send_attendance_reminder: record.send_attendance_reminder,
    app_key: channel?.app_key ?? 'CHURCH',
    status: 'published',
    event_duration: (Date.parse(end_at) - Date.parse(start_at)) / minuteMs,
    _embedded: {
      calendar: { id: calendarOf(group) },
      group: { id: group, name: channel?.name },
      images: imagesOf(request, record),
      location: location && locationResource(data, location),
      sessions: [
        { id: `session-${id}`, note: record.note, _embedded: { counts: countsOf(data, record) } },
      ],
      'repeating-event': series && { id: series.id, repetition_rules: series.repetition_rules },
    },
  } as Resource;
}

import type { App } from '../accounts.ts';
import type { Fixtures } from '../fixtures.ts';
import { embedOnly, listResponse, type Resource } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import type { Service, ServiceRequest } from '../http/service.ts';
import { activeCheckIns, type CheckIn } from './check-ins.ts';

/** A record in `fixtures/events.json`. */
export interface Event {
  id: string;
  app_key: string;
  title: string;
  /** In minutes from the current hour, see `hourOf`. */
  starts: number;
  /** How long it lasts. */
  minutes: number;
  /** How many minutes before the event its check-in opens. Default: 60. */
  opens_before?: number;
  series: string;
  calendars: string[];
  image?: string;
  status?: string;
  visibility?: string;
  check_in_enabled?: boolean;
  sessions: Session[];
}

interface Session {
  id: string;
  title: string;
  type: 'adult' | 'child' | 'everyone';
  /** How many people fit in. Default: everybody. */
  places?: number;
  suggestion_type: 'age' | 'grade' | 'none';
  min_age?: number;
  max_age?: number;
  min_grade?: number;
  max_grade?: number;
}

const minuteMs = 60_000;
const hourMs = 60 * minuteMs;

/**
 * When the hour began from which the times of all events count. The first one begins with the data.
 * After it the same events take place again, so that one is open whenever somebody tries.
 */
function hourOf(data: Fixtures): number {
  const first = Date.parse(data.one<{ first_hour: string }>('check-in-settings').first_hour);
  return first + Math.floor((Date.now() - first) / hourMs) * hourMs;
}

const toText = (time: number) => new Date(time).toISOString().replace(/\.\d+Z$/, 'Z');

/** The events service. Everybody may read it, but a kiosk reads only its own church. */
export const events: Service = {
  token: 'required',
  routes: {
    'GET /events/v2/events': request =>
      listResponse('events', visibleEvents(request), request.query, includeEvent(request.query)),
    'GET /events/v2/events/:id': request => ({
      body: embedOnly(findIn(visibleEvents(request), request), includeEvent(request.query)),
    }),
    'GET /events/v2/sessions': request =>
      listResponse(
        'sessions',
        visibleSessions(request),
        request.query,
        includeSession(request.query),
      ),
    'GET /events/v2/sessions/:id': request => ({
      body: embedOnly(findIn(visibleSessions(request), request), includeSession(request.query)),
    }),
    'GET /events/v2/calendars/:id': ({ data, params }) => ({
      body: data.find('calendars', params.id),
    }),
  },
};

function findIn(resources: (Resource & { id: string })[], { params }: ServiceRequest) {
  const resource = resources.find(({ id }) => id === params.id);
  if (!resource) throw new HttpError(404, `There is nothing with the id "${params.id}".`);
  return resource;
}

/** These related records always come with an event. */
const withEvent = ['calendars', 'repeating-event', 'images'];

const includeEvent = (query: URLSearchParams) =>
  [query.get('include'), ...withEvent].filter(Boolean).join(',');

function includeSession(query: URLSearchParams) {
  const include = query.get('include');
  if (!include?.split(',').includes('event')) return include;
  return [include, ...withEvent.map(name => `event.${name}`)].join(',');
}

const visibleEvents = (request: ServiceRequest) =>
  eventsOf(request).map(event => eventResource(request.data, event, request.query));

const visibleSessions = (request: ServiceRequest) =>
  eventsOf(request).flatMap(event => sessionResources(request.data, event, request.query));

function eventsOf({ data, caller }: ServiceRequest) {
  const all = data.list<Event>('events');
  return caller?.device ? all.filter(({ app_key }) => caller.apps[app_key]) : all;
}

/**
 * The first day, the day in London, and the last day on Earth. The events take place now, so they are
 * today's on every device, whatever its time zone.
 */
const everywhere = ['Etc/GMT+12', 'Etc/UTC', 'Etc/GMT-14'];

function eventFields(data: Fixtures, event: Event): Resource & { id: string } {
  const { id, app_key, title, starts, minutes, series, calendars, image } = event;
  const { status = 'published', visibility = 'public', check_in_enabled = true } = event;
  const start = hourOf(data) + starts * minuteMs;
  const timezone = data.find<App>('apps', app_key).timezone.name;
  const days = everywhere.map(timeZone =>
    new Intl.DateTimeFormat('en-CA', { timeZone }).format(start),
  );
  return {
    id,
    title,
    status,
    start_at: toText(start),
    end_at: toText(start + minutes * minuteMs),
    timezone,
    all_day: false,
    visibility,
    _embedded: {
      calendars: calendars.map(id => ({ id })),
      'repeating-event': { id: series },
      images: image ? [{ id: image, updated_at: '2026-01-05T12:00:00Z' }] : [],
      // only for filters
      app_key,
      check_in_enabled,
      calendar: calendars.map(id => ({ id })),
      occurring_on_day: [...days, ...days.map(day => day.replaceAll('-0', '-'))],
    },
  } as Resource & { id: string };
}

export function eventResource(data: Fixtures, event: Event, query: URLSearchParams) {
  const resource = eventFields(data, event);
  const sessions = sessionResources(data, event, query);
  return { ...resource, _embedded: { ...resource._embedded, sessions } };
}

function sessionResources(data: Fixtures, event: Event, query: URLSearchParams) {
  const resource = eventFields(data, event);
  const start = hourOf(data) + event.starts * minuteMs;
  const { opens_before = 60, minutes } = event;
  const hasCounts = query.has('fields[session_check_in]');
  return event.sessions.map(({ places: _places, ...session }) => {
    const checkIns = data.list<CheckIn>('check-ins').filter(checkIn => isFor(session, checkIn));
    return {
      ...session,
      check_in_start_at: toText(start - opens_before * minuteMs),
      check_in_end_at: toText(start + minutes * minuteMs),
      ...(hasCounts && {
        active_check_in_count: activeCheckIns(checkIns).length,
        total_check_in_count: checkIns.filter(isCheckIn).length,
      }),
      // the other two are only for filters
      _embedded: {
        event: resource,
        app_key: event.app_key,
        calendar: resource._embedded?.calendar,
      },
    };
  });
}

const isFor = ({ id }: { id: string }, { session }: CheckIn) => session === id;
const isCheckIn = ({ action_type }: CheckIn) => action_type === 'check-in';

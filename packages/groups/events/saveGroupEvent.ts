import { getMsecUTC } from '~/kit/dates';
import { jsonOf } from '~/kit/loading/jsonOf';
import { isNotFound } from '~/kit/utilities/failures';
import { handleError, isSaved, type ServiceResponse } from '~/service/ServiceResponse';

import { saveNote } from '../attendance/saveAttendance';
import type { GroupEvent, RepeatingGroupEvent } from '../groupEventRecords';
import type { Group } from '../groupRecords';
import { GroupsService } from '../services/GroupsService';
import { loadAttendances, loadHeadcount } from './attendanceLoads';
import { isMoved, toTimeFields } from './eventTimes';
import {
  applyChanges,
  getRules,
  type GroupEventForm,
  hasNewTimes,
  readForm,
} from './groupEventForm';
import { changeRules, endRules, getFirstTimes, haveTimes, never } from './repeatRules';

/** What people have changed in an event. */
export interface EventChange {
  /** The event before the change. Without it, a new one is created. */
  event?: GroupEvent;
  /** The form as it was for that event. */
  before: GroupEventForm;
  form: GroupEventForm;
  /** The time zone of both forms. */
  timezone: string;
}

interface SaveRequest extends EventChange {
  token: string;
  appKey: string;
  group: Group;
  /** When the form was opened. */
  publishedAt: string;
  /** The forms of earlier tries that have failed, the last one first. The service may have created the event. */
  unclear?: readonly GroupEventForm[];
}

export interface SavedGroupEvent {
  /** The event, or that date of its series which the form shows. */
  event: GroupEvent;
  /** All dates of its series. */
  dates?: GroupEvent[];
  /** The event whose place the new one takes. It must still be deleted. */
  replaces?: GroupEvent;
}

type SaveResponse = ServiceResponse<SavedGroupEvent>;

const seriesOf = (event?: GroupEvent) => event?._embedded?.['repeating-event'];

/** The events service names the sizes of a picture in its own way. */
const toImage = ({ id, type = '' }: { id: string; type?: string }) => ({
  id,
  type: type.replace(/^group events /, ''),
});

/** The pictures to send. Null changes none. */
function getImages({ form, before, event }: SaveRequest, isNew: boolean) {
  if (typeof form.picture === 'object') return form.picture.images.map(toImage);
  if (form.picture !== before.picture) return [];
  return isNew ? (event?._embedded?.images ?? []).map(toImage) : null;
}

function toBody(request: SaveRequest, { isNew = false, times = request.form.times } = {}) {
  const { appKey, group, timezone, form, before } = request;
  const { title, description, isAllDay, location, sendsReminder } = form;
  const noLocation = before.location ? null : {};
  return {
    app_key: appKey,
    title,
    event_title: title,
    description,
    all_day: isAllDay,
    ...toTimeFields(times, timezone),
    send_attendance_reminder: sendsReminder,
    published: true,
    ...(request.event && { visibility: 'public' as const }),
    _embedded: {
      group: { id: group.id },
      calendar: { id: group._embedded?.calendar?.id },
      location: location ? { id: location.id } : noLocation,
      images: getImages(request, isNew),
    },
  };
}

const toSeriesBody = (request: SaveRequest, repetition_rules: string[], isNew = false) => ({
  ...toBody(request, {
    isNew,
    times: getFirstTimes(repetition_rules, request.form.times, request.timezone),
  }),
  repetition_rules,
  num_events_display: 5,
  update_type: 'unedited' as const,
  published_at: request.publishedAt,
});

const startOf = ({ start_at = '' }: Partial<GroupEvent>) => getMsecUTC(start_at);

/** The date that people have in the form, which is rarely the first one of the series. */
function findDate(
  dates: readonly GroupEvent[],
  { event, form, timezone }: Omit<EventChange, 'before'>,
) {
  const start = startOf(toTimeFields(form.times, timezone));
  return (
    dates.find(date => startOf(date) === start) ??
    dates.find(({ id }) => id === event?.id) ??
    dates.find(date => startOf(date) > start) ??
    dates.at(-1)
  );
}

const fail = ({ status, message, isFromNetwork }: ServiceResponse): ServiceResponse<never> => ({
  status: isSaved({ status }) ? 0 : status,
  ok: false,
  message,
  isFromNetwork,
});

const succeed = (body: SavedGroupEvent): SaveResponse => ({ status: 200, ok: true, body });

/** Looks for an event that was created from this form, although the service has reported a failure. */
async function findCreated(
  { appKey, group, timezone, event, token }: SaveRequest,
  form: GroupEventForm,
): Promise<GroupEvent | undefined> {
  const { start_at } = toTimeFields(form.times, timezone);
  const response = await GroupsService.GetGroupEventList({
    token,
    filters: [
      ['app_key', appKey],
      ['calendar.id', group._embedded?.calendar?.id ?? ''],
      ['start_at', start_at],
    ],
  });
  const found = jsonOf(response)._embedded?.events ?? [];
  return found.find(one => one.title === form.title && one.id !== event?.id);
}

async function loadSeries(
  request: Omit<EventChange, 'before'> & { token: string },
  id: string,
): Promise<SavedGroupEvent | undefined> {
  const { body } = await GroupsService.GetRepeatingGroupEvent({ id, token: request.token });
  const dates = body?._embedded?.event;
  const event = dates && findDate(dates, request);
  return event && { event, dates };
}

/**
 * Another manager may have changed the event since the form was opened. This reads it anew, and returns
 * the same change for the event as it is by now.
 */
export async function updateChange(
  change: EventChange,
  token: string,
): Promise<ServiceResponse<EventChange>> {
  const { event: opened, before, form } = change;
  if (!opened) return { status: 200, body: change };
  const response = await GroupsService.GetGroupEvent({ id: opened.id, token });
  const series = seriesOf(opened);
  // a series that was moved to other days has new dates
  const event =
    isNotFound(response) && series
      ? (await loadSeries({ ...change, form: before, token }, series.id))?.event
      : response.body;
  if (!event?.id) return fail(response);

  const timezone = (!hasNewTimes(before, form) && event.timezone) || change.timezone;
  const latest = readForm(event, timezone);
  const body = { event, timezone, before: latest, form: applyChanges(latest, before, form) };
  return { status: 200, body };
}

/** Ends an earlier try: an event that it has created gets what people have changed since. */
async function finishCreation(request: SaveRequest): Promise<SaveResponse | undefined> {
  const { token, form, timezone, unclear = [] } = request;
  for (const sent of unclear) {
    const event = await findCreated(request, sent);
    if (!event) continue;
    if (JSON.stringify(sent) !== JSON.stringify(form)) {
      const sentBefore = { event, before: sent, form, timezone };
      const { body, ...answer } = await updateChange(sentBefore, token);
      return body ? saveGroupEvent({ ...request, ...body, unclear: [] }) : fail(answer);
    }
    const series = seriesOf(event);
    return succeed((series && (await loadSeries(request, series.id))) ?? { event });
  }
  return undefined;
}

async function create(request: SaveRequest): Promise<SaveResponse> {
  const { token, form, before, timezone } = request;
  try {
    const finished = await finishCreation(request);
    if (finished) return finished;
  } catch {
    return handleError({});
  }
  const rules = changeRules([], before, form, timezone);
  const response = rules.length
    ? await GroupsService.CreateRepeatingGroupEvent({
        token,
        body: toSeriesBody(request, rules, true),
      })
    : await GroupsService.CreateGroupEvent({ token, body: toBody(request, { isNew: true }) });
  const { body } = response;
  if (!isSaved(response) || !body) return fail(response);
  const dates = (body as RepeatingGroupEvent)._embedded?.event;
  return succeed({ event: (dates && findDate(dates, request)) ?? (body as GroupEvent), dates });
}

/** Without rules, the series keeps those that it has. */
async function updateSeries(request: SaveRequest, id: string, rules: string[]) {
  const { token, event, before, form, timezone } = request;
  // the dates would stay where they are
  if (isMoved(before.times, form.times) && !haveTimes(rules, timezone))
    return fail({ status: 400, message: "The rules of the series can't be read" });
  const { repetition_rules, ...fields } = toSeriesBody(
    request,
    rules.length ? rules : getRules(event),
  );
  const body = { ...fields, ...(rules.length && { repetition_rules }) };
  const response = await GroupsService.UpdateRepeatingGroupEvent({ id, token, body });
  if (!isSaved(response) || !response.body) return fail(response);
  return succeed((await loadSeries(request, id)) ?? { event: event! });
}

/**
 * Saves what people have entered. An event that becomes a series, or the reverse, is a new record: it
 * `replaces` the old one, which `finishReplacement` deletes.
 */
export async function saveGroupEvent(request: SaveRequest): Promise<SaveResponse> {
  const { token, event, form, before, timezone } = request;
  if (!event) return create(request);

  const stored = getRules(event);
  const isSeries = stored.length > 0;
  const repeats = form.repeat.frequency !== never;
  if (isSeries) {
    const { id } = seriesOf(event)!;
    // "never" is also what the form says of a series whose rule it can't read
    if (repeats || before.repeat.frequency === never)
      return updateSeries(request, id, changeRules(stored, before, form, timezone));
    const first = toTimeFields(getFirstTimes(stored, before.times, timezone), timezone);
    if (startOf(first) <= Date.now()) {
      // deleting the series would also delete its past, and who came
      const { repeat } = before;
      const rules = changeRules(stored, before, { ...form, repeat }, timezone);
      return updateSeries(request, id, endRules(rules, form.times));
    }
  }
  if (isSeries || repeats) {
    const response = await create(request);
    return response.body ? succeed({ ...response.body, replaces: event }) : response;
  }
  const response = await GroupsService.UpdateGroupEvent({
    id: event.id,
    token,
    body: toBody(request),
  });
  return isSaved(response) && response.body ? succeed({ event: response.body }) : fail(response);
}

/** Carries over who came, and then deletes the event that another one has replaced. */
export async function finishReplacement(
  old: GroupEvent,
  { id, _embedded }: GroupEvent,
  { token, appKey }: Pick<SaveRequest, 'token' | 'appKey'>,
): Promise<ServiceResponse> {
  const session = { id: _embedded?.sessions?.[0]?.id ?? '' };
  const event = { id };
  const request = { eventId: old.id, appKey, token };
  try {
    const [attendances, headcount, known] = await Promise.all([
      loadAttendances(request),
      loadHeadcount(request),
      loadHeadcount({ ...request, eventId: id }),
    ]);
    const copies = attendances.flatMap(({ attended, _embedded }) => {
      const endUser = _embedded?.['end-user'];
      const links = { 'end-user': { id: endUser?.id ?? '' }, event, session };
      return endUser ? [{ app_key: appKey, attended, _embedded: links }] : [];
    });
    if (copies.length) {
      const copied = await GroupsService.CreateGroupEventAttendances({
        attendances: copies,
        token,
      });
      if (!isSaved(copied)) return fail(copied);
    }
    if (headcount && !known) {
      const { count } = headcount;
      const links = { app_key: appKey, count, token, _embedded: { event, session } };
      const copied = await GroupsService.CreateGroupEventHeadCounts(links);
      if (!isSaved(copied)) return fail(copied);
    }
    const note = old._embedded?.sessions?.[0]?.note;
    if (note) {
      const copied = await saveNote(id, note, token);
      if (!isSaved(copied)) return fail(copied);
    }
  } catch {
    return handleError({});
  }
  return deleteGroupEvent(old, { token, isAll: true });
}

/** Deletes an event: one date of a series, or all of them. */
export function deleteGroupEvent(
  event: GroupEvent,
  { token, isAll }: { token: string; isAll: boolean },
) {
  const series = seriesOf(event);
  return series && isAll
    ? GroupsService.DeleteRepeatingGroupEvent({ id: series.id, token })
    : GroupsService.DeleteGroupEvent({ id: event.id, token });
}

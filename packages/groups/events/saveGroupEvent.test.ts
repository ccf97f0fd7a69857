/*
 * Checks which requests go to the service when an event is saved or replaced, and what is handed
 * back, with the service methods mocked. `eventOn` builds an event, and `save` reads it into a
 * form, applies the changes of a test and calls `saveGroupEvent`. Tests set the answers of the
 * service and then look at the last call. Some let a step fail first, to show that nothing is
 * deleted too early.
 */
import type { GroupEvent } from '../groupEventRecords';
import { GroupsService } from '../services/GroupsService';
import { readForm } from './groupEventForm';
import { never } from './repeatRules';
import { finishReplacement, saveGroupEvent, updateChange } from './saveGroupEvent';

// The names come from the real service, so a new method gets a mock too. A mock without an answer
// returns undefined, so a test must set one wherever the code reads the result.
jest.mock('../services/GroupsService', () => {
  const { GroupsService } = jest.requireActual('../services/GroupsService');
  return {
    GroupsService: Object.fromEntries(Object.keys(GroupsService).map(name => [name, jest.fn()])),
  };
});

const service = jest.mocked(GroupsService);
const timezone = 'America/Denver';
const dayMs = 86_400_000;
/**
 * Days count from now because `saveGroupEvent` compares the start of a series with the clock.
 * 18:00 UTC is 12:00 in Denver in summer and 11:00 in winter.
 */
const isoIn = (days: number) =>
  `${new Date(Date.now() + days * dayMs).toISOString().slice(0, 10)}T18:00:00Z`;
const dayOf = (iso: string) => iso.slice(0, 10).replaceAll('-', '');

/**
 * The id contains the start, which tells the dates of a series apart. The end is two hours later
 * only if the start is at T18.
 */
const eventOn = (start_at: string, rules?: string[]): GroupEvent => ({
  id: `event-${start_at}`,
  title: 'Breakfast',
  start_at,
  end_at: start_at.replace('T18', 'T20'),
  timezone,
  _embedded: {
    group: { id: 'g' },
    images: [{ id: 'picture', type: 'square' }],
    sessions: [{ id: 's' }],
    ...(rules && { 'repeating-event': { id: 'series', repetition_rules: rules } }),
  },
});

const save = (event: GroupEvent, changes: Partial<ReturnType<typeof readForm>>) => {
  const before = readForm(event, timezone);
  return saveGroupEvent({
    token: 't',
    appKey: 'CHURCH',
    timezone,
    event,
    before,
    publishedAt: '',
    group: { id: 'g', name: '', public: false, enrollment_type: 'open' },
    form: { ...before, ...changes },
  });
};

const ok = (body: object, status = 200) => ({ ok: true, status, body }) as any;

// A reset also drops the answers, even unused `Once` ones, so none reaches the next test.
beforeEach(() => jest.resetAllMocks());

describe('a form that was open while another manager changed the event', () => {
  const opened = eventOn('2027-06-10T18:00:00Z', ['DTSTART', 'RRULE:FREQ=DAILY']);
  const latest = {
    ...eventOn('2027-07-10T18:00:00Z'),
    description: 'Bring the map',
    all_day: true,
    timezone: 'Europe/Lisbon',
  };
  const before = readForm(opened, timezone);
  const update = (changes: object) =>
    updateChange({ event: opened, before, form: { ...before, ...changes }, timezone }, 't');

  test('changes only what was entered', async () => {
    service.GetGroupEvent.mockResolvedValue(ok(latest));
    // No times were entered, so the latest event is read in its own zone, not in that of the open
    // form.
    const current = readForm(latest, 'Europe/Lisbon');
    expect((await update({ title: 'Brunch' })).body).toEqual({
      event: latest,
      timezone: 'Europe/Lisbon',
      before: current,
      form: { ...current, title: 'Brunch' },
    });
  });

  test('never mixes the start of one manager with the end of another', async () => {
    service.GetGroupEvent.mockResolvedValue(ok(latest));
    // Only the end differs, yet the start, the zone, the all-day mark and the repeat setting stay
    // with it. The untouched description comes from the latest event.
    const times = { ...before.times, endTime: '1500' };
    const { isAllDay, repeat } = before;
    expect((await update({ times })).body).toMatchObject({
      timezone,
      form: { times, isAllDay, repeat, description: 'Bring the map' },
    });
  });

  test('finds the next date of a series that has moved, but no deleted event', async () => {
    // The opened date was 10 June. Neither date has its start or its id, so the next later one, 12
    // June, is taken.
    const dates = ['2027-06-09', '2027-06-12'].map(day => eventOn(`${day}T18:00:00Z`));
    service.GetGroupEvent.mockResolvedValue({ ok: false, status: 404 });
    service.GetRepeatingGroupEvent.mockResolvedValueOnce(ok({ _embedded: { event: dates } }));
    expect((await update({ title: 'Brunch' })).body?.event).toBe(dates[1]);
    // With the series gone as well, the 404 of the event itself is passed on.
    service.GetRepeatingGroupEvent.mockResolvedValue({ ok: false, status: 404 });
    expect(await update({ title: 'Brunch' })).toMatchObject({ ok: false, status: 404 });
  });
});

test('an event that becomes a series keeps its picture, and stays until the series exists', async () => {
  const event = eventOn(isoIn(3));
  service.CreateRepeatingGroupEvent.mockResolvedValueOnce({ ok: false, status: 500 });
  expect((await save(event, { repeat: { frequency: 'weekly' } })).ok).toBe(false);
  expect(service.DeleteGroupEvent).not.toHaveBeenCalled();

  const dates = [eventOn(isoIn(3)), eventOn(isoIn(10))];
  service.CreateRepeatingGroupEvent.mockResolvedValue(
    ok({ id: 'new', _embedded: { event: dates } }, 201),
  );
  const { body } = await save(event, { repeat: { frequency: 'weekly' } });
  expect(body).toEqual({ event: dates[0], dates, replaces: event });
  const [{ body: sent }] = service.CreateRepeatingGroupEvent.mock.lastCall!;
  // An update can send null to leave pictures alone, but a new record has none yet, so those of
  // the old event are sent.
  expect(sent._embedded?.images).toEqual([{ id: 'picture', type: 'square' }]);
});

test('an event that exists in spite of a failure gets what was changed since, and has no double', async () => {
  const created = eventOn(isoIn(3));
  // The earlier form as it was sent. Its start and title find the event, and only what differs
  // from it by now, the title, counts as a change.
  const sent = readForm(created, timezone);
  service.GetGroupEventList.mockResolvedValue(ok({ _embedded: { events: [created] } }));
  service.GetGroupEvent.mockResolvedValue(ok(created));
  service.UpdateGroupEvent.mockResolvedValue(ok(created));
  const { body } = await saveGroupEvent({
    token: 't',
    appKey: 'CHURCH',
    timezone,
    publishedAt: '',
    unclear: [sent],
    group: { id: 'g', name: '', public: false, enrollment_type: 'open' },
    before: readForm(undefined, timezone),
    form: { ...sent, title: 'Brunch' },
  });
  expect(body).toEqual({ event: created });
  expect(service.UpdateGroupEvent.mock.lastCall![0]).toMatchObject({
    id: created.id,
    body: { title: 'Brunch' },
  });
  expect(service.CreateGroupEvent).not.toHaveBeenCalled();
});

test('an event is only deleted once its attendance was carried over', async () => {
  const [old, fresh] = [eventOn(isoIn(-3)), eventOn(isoIn(4))];
  const one = { id: 'a', attended: true, _embedded: { 'end-user': { id: 'ann' } } };
  service.GetGroupEventAttendances.mockResolvedValue(ok({ _embedded: { attendances: [one] } }));
  service.GetGroupHeadCounts.mockResolvedValue(ok({}));
  // Fails only once, so the second try below gets as far as the deletion.
  service.CreateGroupEventAttendances.mockResolvedValueOnce({ ok: false, status: 500 });
  const request = { token: 't', appKey: 'CHURCH' };
  expect((await finishReplacement(old, fresh, request)).ok).toBe(false);
  expect(service.DeleteGroupEvent).not.toHaveBeenCalled();

  service.CreateGroupEventAttendances.mockResolvedValue(ok({}, 201));
  service.DeleteGroupEvent.mockResolvedValue(ok({}, 204));
  expect((await finishReplacement(old, fresh, request)).status).toBe(204);
  const [{ attendances }] = service.CreateGroupEventAttendances.mock.lastCall!;
  expect(attendances[0]._embedded).toMatchObject({
    'end-user': { id: 'ann' },
    event: { id: fresh.id },
  });
});

test('a series that has begun ends, but is never deleted', async () => {
  const [first, open] = [isoIn(-70), isoIn(7)];
  const start = `DTSTART;TZID=${timezone}:${dayOf(first)}T120000`;
  const event = eventOn(open, [start, 'RRULE:FREQ=DAILY']);
  service.UpdateRepeatingGroupEvent.mockResolvedValue(ok({ id: 'series' }));
  const dates = [eventOn(first), event];
  service.GetRepeatingGroupEvent.mockResolvedValue(ok({ _embedded: { event: dates } }));
  const { body } = await save(event, { repeat: { frequency: never } });
  expect(body).toEqual({ event, dates });
  const [{ body: sent }] = service.UpdateRepeatingGroupEvent.mock.lastCall!;
  // The date in the form becomes the last one. T1 fits both 11:00 and 12:00, its start in Denver
  // in winter and in summer.
  expect(sent.repetition_rules?.[1]).toMatch(`RRULE:FREQ=DAILY;UNTIL=${dayOf(open)}T1`);
  // The form shows a date next week, but the series must keep its first start, 70 days ago.
  expect(sent.start_at?.slice(0, 10)).toBe(first.slice(0, 10));
  expect(sent._embedded?.images).toBeNull();
  expect(service.DeleteRepeatingGroupEvent).not.toHaveBeenCalled();
});

describe('a series that another program has written', () => {
  const first = isoIn(-70);
  const start = `DTSTART;TZID=${timezone}:${dayOf(first)}T120000`;
  const daily = 'RRULE:FREQ=DAILY';
  // Without an RRULE line the form says “never” from the outset, so that word must not count as a
  // wish to end the series.
  const unreadable = [start, 'RDATE:20270101T120000'];
  const saveSeries = (rules: string[], changes: Parameters<typeof save>[1]) => {
    const event = eventOn(isoIn(7), rules);
    service.UpdateRepeatingGroupEvent.mockResolvedValue(ok({ id: 'series' }));
    service.GetRepeatingGroupEvent.mockResolvedValue(ok({ _embedded: { event: [event] } }));
    return save(event, changes);
  };
  const later = { ...readForm(eventOn(isoIn(7)), timezone).times, startTime: '1230' };

  test('keeps all dates if the form can’t read its rule and only the title is new', async () => {
    expect((await saveSeries(unreadable, { title: 'Brunch' })).ok).toBe(true);
    const [{ id, body }] = service.UpdateRepeatingGroupEvent.mock.lastCall!;
    expect({ id, ...body }).toMatchObject({ id: 'series', title: 'Brunch' });
    // `changeRules` returns no lines here, so the field is left out and the service keeps its
    // rules. The stored DTSTART still gives the start.
    expect(body).not.toHaveProperty('repetition_rules');
    expect(body.start_at?.slice(0, 10)).toBe(first.slice(0, 10));
    expect(service.CreateGroupEvent).not.toHaveBeenCalled();
  });

  test('gets a new time whatever the order of its lines, or reports a failure', async () => {
    expect((await saveSeries([daily, start], { times: later })).ok).toBe(true);
    const [{ body }] = service.UpdateRepeatingGroupEvent.mock.lastCall!;
    expect(body.repetition_rules).toEqual([start.replace('T1200', 'T1230'), daily]);

    // Forgets the call above, which the last check would otherwise find.
    service.UpdateRepeatingGroupEvent.mockClear();
    // The first has no rule that can be read, the second no time in its start. Neither can take a
    // new time, so the save fails before a request is sent.
    for (const rules of [unreadable, [`DTSTART;VALUE=DATE:${dayOf(first)}`, daily]])
      expect((await saveSeries(rules, { times: later })).ok).toBe(false);
    expect(service.UpdateRepeatingGroupEvent).not.toHaveBeenCalled();
  });
});

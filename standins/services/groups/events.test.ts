/*
 * Checks the event routes over HTTP: what happens to the dates of a series when it changes, that
 * their hour holds across clock changes, and how attendance adds up. The tests share one set of
 * services, so what one of them writes stays for the next. The days of the new series are counted
 * from now, so that it has dates in the past and in the future on whatever day the tests run.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from '../test-client.ts';
import { makeToken } from '../token.ts';

const { send, fetchJson } = await startTestServices();

const as = (sub: string, body?: object) => ({ token: makeToken({ sub, apps: {} }, 60), body });
const evelyn = (body?: object) => as('evelyn-hart', body);

const dayMs = 86_400_000;
const dayFromNow = (days: number) => new Date(Date.now() + days * dayMs).toISOString();
/** The same hour on another day, without seconds. */
const noon = (days: number) => `${dayFromNow(days).slice(0, 10)}T12:00:00Z`;
const rulesFrom = (days: number, rule: string, time = '120000') => [
  `DTSTART;TZID=UTC:${dayFromNow(days).slice(0, 10).replaceAll('-', '')}T${time}`,
  `RRULE:${rule}`,
];

/**
 * Starts three days ago at noon and lasts 90 minutes. `changes` replaces whole top-level fields.
 */
const series = (rules: string[], changes = {}) => ({
  title: 'Breakfast',
  timezone: 'UTC',
  start_at: noon(-3),
  end_at: noon(-3).replace('12:00', '13:30'),
  repetition_rules: rules,
  _embedded: { group: { id: 'youth-leaders' } },
  ...changes,
});
const idsAndStarts = ({ _embedded }: any): [string, string][] =>
  _embedded.event.map(({ id, start_at }: any) => [id, start_at]);

test('a changed series keeps its past, the ids of its days, and what was deleted alone', async () => {
  const create = 'POST /groups/v1/repeating-events';
  // Ten days from day -3 to day 6, so index 3 is today, index 6 is day 3 and index 9 is day 6.
  const rules = rulesFrom(-3, 'FREQ=DAILY;COUNT=10');
  assert.equal((await send(create, as('sofia-reyes', series(rules)))).status, 403);
  const created = await fetchJson(create, evelyn(series(rules)));
  const before = idsAndStarts(created);
  assert.equal(before.length, 10);

  const path = `/groups/v1/repeating-events/${created.id}`;
  assert.equal((await send(`DELETE /groups/v1/events/${before[6][0]}`, evelyn())).status, 204);
  // The same first day with one date fewer, so index 9 drops out, and a start at 18:00 instead of
  // 12:00.
  const moved = series(rulesFrom(-3, 'FREQ=DAILY;COUNT=9', '180000'), { title: 'Supper' });
  const changed = await fetchJson(`PATCH ${path}`, evelyn(moved));
  // Eight dates remain of ten. Those that have begun keep 12:00 and later ones move to 18:00; for
  // today it depends on whether noon UTC has passed. The ids stay the same in both cases.
  const expected = before
    .filter((_, index) => index !== 6 && index !== 9)
    .map(([id, start]) => [
      id,
      Date.parse(start) > Date.now() ? start.replace('T12', 'T18') : start,
    ]);
  assert.deepEqual(idsAndStarts(changed), expected);
  // Unlike the hour, the title changes for past dates too.
  assert.ok(changed._embedded.event.every(({ title }: any) => title === 'Supper'));

  // the whole last day counts
  const until = `FREQ=DAILY;UNTIL=${noon(2).slice(0, 10).replaceAll('-', '')}T000000`;
  // UNTIL names midnight at the beginning of day 2, but the dates start at 18:00. Read to the
  // letter, it would make day 1 the last.
  const ended = await fetchJson(`PATCH ${path}`, evelyn(series(rulesFrom(-3, until, '180000'))));
  assert.equal(idsAndStarts(ended).at(-1)![1].slice(0, 10), noon(2).slice(0, 10));
  assert.equal((await send(`DELETE ${path}`, evelyn())).status, 204);
  // Deleting the series takes its past dates along.
  assert.equal((await send(`GET /groups/v1/events/${before[0][0]}`, evelyn())).status, 404);
});

test('the dates of a series keep their hour when the clocks change', async () => {
  const { _embedded } = await fetchJson(
    'GET /groups/v1/events?filter[calendar.id]=calendar-youth-leaders&page[size]=100&sort=start_at',
    evelyn(),
  );
  // Reads the hour in the time zone of the event, since in UTC it shifts when the clocks change.
  const hours = _embedded.events
    .filter((event: any) => event._embedded['repeating-event'])
    .map(({ start_at, timezone }: any) =>
      new Date(start_at).toLocaleTimeString('en', { timeZone: timezone }),
    );
  // A short list could lie between two clock changes and would prove nothing.
  assert.ok(hours.length > 70);
  assert.equal(new Set(hours).size, 1);
});

test('managers take attendance, and correct it', async () => {
  const event = { event: { id: 'festival-setup' } };
  const mark = (user: string, attended: boolean) => ({
    attended,
    _embedded: { 'end-user': { id: user }, ...event },
  });
  const post = 'POST /groups/v1/attendances-multiple';
  // Members can't even mark themselves.
  assert.equal((await send(post, as('ada-abbott', [mark('ada-abbott', true)]))).status, 403);
  await send(post, evelyn([mark('ada-abbott', true), mark('ben-abbott', true)]));
  // Has to correct the earlier mark. The total is then 1 present + 3 guests = 4; if the first mark
  // still counted, it would be 5.
  await send(post, evelyn([mark('ben-abbott', false)]));
  await send('POST /groups/v1/headcounts', evelyn({ count: 3, _embedded: event }));
  const found = await fetchJson(
    'GET /groups/v1/events?filter[id]=festival-setup&include=sessions,sessions.counts',
    evelyn(),
  );
  const [session] = found._embedded.events[0]._embedded.sessions;
  assert.deepEqual(session._embedded.counts, { total: 4, missed: 1, total_headcount: 3 });
});

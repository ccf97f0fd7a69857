/*
 * Runs `findByShortCode` with a fake `read` that gives one response for the stored copy and
 * another for the service, to check which of them wins.
 */
import { findByShortCode } from './findByShortCode';

const list = (...items: object[]) => ({ ok: true, body: { _embedded: { items } } });
const public1 = { id: '1', status: 'published' };
/**
 * Has the same id as `public1`. A draft from the service counts as found, so the stored copy
 * doesn't replace it.
 */
const draft = { id: '1', status: 'draft' };
/**
 * A response without a body, as when nothing is stored.
 */
const nothing = { ok: true };

test.each([
  ['the record', nothing, list(public1), public1],
  ['null without one', nothing, list(), null],
  ['the stored copy if the service has no record any more', list(public1), list(), public1],
  ['null for a draft, also with a copy', list(public1), list(draft), null],
])('returns %s', async (_, stored, answer, expected) => {
  const read = async (getFromCache: boolean) => (getFromCache ? stored : answer);
  expect(await findByShortCode({ list: 'items', read, getFromCache: false })).toEqual(expected);
});

test.each([
  ['a failure', { ok: false, status: 500 }],
  ['the sign-in page of a Wi-Fi network', { ok: true, body: '<html>' }],
])('rejects after %s, instead of returning null', async (_, answer) => {
  const read = async (getFromCache: boolean) => (getFromCache ? nothing : answer);
  await expect(findByShortCode({ list: 'items', read, getFromCache: false })).rejects.toThrow();
});

/*
 * Runs the deletion against a fake network that serves 25 gifts in pages of 20. Each test sets
 * `network.answer` first, then calls `deleteVisa` and reads from `network.sent` which DELETE
 * requests went out.
 */
import { network } from '#test/fakeNetwork';

import { deletePaymentMethod } from './deletePaymentMethod';

/** 25 scheduled gifts, on two pages. */
const giftIds = Array.from({ length: 25 }, (_, index) => `gift-${index}`);

const listPage = (url: string) => {
  // Page 1 starts at 0 and page 2 at 20, so the second page holds only gift-20 to gift-24. The URL
  // is decoded first, as its brackets may be escaped.
  const start = (Number(/number\]=(\d+)/.exec(decodeURIComponent(url))![1]) - 1) * 20;
  const items = giftIds.slice(start, start + 20).map(id => ({ id }));
  return { body: { _embedded: { 'recurring-donations': items } } };
};

/**
 * Keeps the last two parts of each path, such as "instruments/visa", in the order of sending.
 */
const deleted = () =>
  network.sent
    .filter(({ method }) => method === 'DELETE')
    .map(({ url }) => /([^/]+)\/([^/?]+)(\?|$)/.exec(url)!.slice(1, 3).join('/'));

const deleteVisa = () => deletePaymentMethod({ id: 'visa', appKey: 'CHURCH', token: 'user' });

test('deletes all gifts that the card pays, then the card', async () => {
  network.answer = ({ method, url }) =>
    // one of the gifts is gone already
    method === 'GET' ? listPage(url) : { status: url.includes('gift-7') ? 404 : 204 };
  expect((await deleteVisa()).ok).not.toBe(false);
  expect(deleted()).toEqual([
    ...giftIds.map(id => `recurring-donations/${id}`),
    'instruments/visa',
  ]);
});

test.each([
  ['the gifts can’t be read', 'GET', ''],
  ['their second page can’t be read', 'GET', 'number]=2'],
  ['one of the gifts can’t be deleted', 'DELETE', 'gift-24'],
])('keeps the card if %s', async (_, failing, part) => {
  network.answer = ({ method, url }) => {
    // An empty `part` is in every URL, so the first case fails from the first page on.
    if (method === failing && decodeURIComponent(url).includes(part)) return { status: 500 };
    return method === 'GET' ? listPage(url) : { status: 204 };
  };
  expect((await deleteVisa()).ok).toBe(false);
  expect(deleted()).not.toContain('instruments/visa');
});

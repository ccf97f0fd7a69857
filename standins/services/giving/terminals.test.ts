/*
 * Starts one set of test services and reads giving terminals from it: the funds shown by default,
 * the same list with unpublished ones, and a terminal whose campuses name their funds by id alone.
 * The id of the embedded wallet then leads to the heading.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from '../test-client.ts';

const { fetchJson } = await startTestServices();

test('each church has a terminal with its funds, campuses, fees and heading', async () => {
  const read = (query: string) =>
    fetchJson(`GET /donations/v1/terminals?filter[short_code]=${query}`);
  const fundsOf = (body: any) => body._embedded.terminals[0]._embedded.funds;

  const funds = fundsOf(await read('CHURCH'));
  assert.deepEqual(
    funds.map(({ name }: any) => name),
    ['Tithes and offerings', 'Missions', 'New roof'],
  );
  const [subFund] = funds[1]._embedded['sub-funds'];
  assert.equal(subFund._embedded['parent-fund'].name, 'Missions');
  // `read` pastes its argument into the URL, so the text can carry a second parameter. The
  // unpublished fund makes four, against three by default.
  const all = await read('CHURCH&include=unpublished-funds,unpublished-campuses');
  assert.equal(fundsOf(all).length, 4);

  const [terminal] = (await read('NETWORK'))._embedded.terminals;
  const { campuses, payment_account, terminal: wallet } = terminal._embedded;
  assert.deepEqual(campuses[0]._embedded.funds, [
    { id: 'network-tithes' },
    { id: 'network-youth' },
  ]);
  assert.deepEqual(payment_account.rates.base.card, { percent_fee: 2.9, flat_fee: 30 });
  const { text } = await fetchJson(`GET /wallet/v1/branding/${wallet.id}`);
  assert.equal(text, 'Give to your campus');
});

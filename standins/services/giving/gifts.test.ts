/*
 * Tests giving over HTTP, from the request of a donor to the ledger. One server runs for all
 * tests, and its data is reset before each of them. `give` sends a valid gift with some fields
 * changed, and `addGuestCard` prepares what a guest needs to pay. Most tests then compare the
 * ledger or the list of donations with what was sent.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';

import { guestToken, startTestServices } from '../test-client.ts';
import { makeToken } from '../token.ts';

const { send, fetchJson } = await startTestServices();
/**
 * `readOrder` looks up the donor by `sub`, so it must be the id of a person in the fixtures.
 */
const token = makeToken({ sub: 'evelyn-hart', apps: {}, orgs: {} }, 60);

// Without this, charges of one test would show up in the ledger of the next, and the checks for an
// empty ledger would fail.
beforeEach(() => send('POST /_control/reset'));

/**
 * `value` is unknown so that tests can also send text or fractions of a cent.
 */
const cents = (value: unknown, fund = 'tithes', currency = 'USD') => ({
  amount: { value, currency },
  campus: null,
  fund,
});
/**
 * Valid as it stands, $20.00 and $5.50, so a refusal comes from the field that a test changes.
 */
const gift = {
  designations: [cents(2000), cents(550, 'kenya')],
  instrument: { id: 'evelyn-visa' },
  terminal_id: 'terminal-church',
  donor_covered_fees: false,
  memo: 'For the wells',
};
/**
 * The changes replace whole fields: `designations: []` removes both amounts and isn't merged with
 * them.
 */
const give = (changes: object = {}, bearer = token) =>
  send('POST /donations/v1/donations', { token: bearer, body: { ...gift, ...changes } });

/**
 * Gives every captcha its own text, since a repeated one is refused. It isn't reset between tests.
 */
let captchas = 0;
const captcha = () => `standins|submit_guest_gift|${captchas++}`;

/** Adds a card as a guest, like the app and the payment processor do. */
async function addGuestCard(outcome?: string) {
  // The setup intent names the guest's profile. `readGuest` later compares that profile with
  // `guest_user.id`, so both must come from the same intent.
  const { client_secret, _embedded } = await fetchJson('POST /payments/v1/setup-intents', {
    body: { app_key: 'CHURCH', verification_token: captcha() },
  });
  const card = { type: 'Visa', last_four: '4242', outcome };
  const path = `/payment-processor/setup-intents/${client_secret}/confirm`;
  // Confirming the intent yields the id of the payment method, which the gift then sends as
  // `external_id`.
  const { setupIntent } = await fetchJson(`POST ${path}`, { body: card });
  return {
    instrument: { external_id: setupIntent.payment_method },
    guest_user: {
      id: _embedded.profile.id,
      email: 'ann@people.example',
      first_name: 'Ann',
      last_name: 'Lee',
    },
  };
}

test('the ledger has each gift of a member and of a guest, with the cents of each fund', async () => {
  assert.equal((await give()).status, 201);
  const guest = await addGuestCard();
  const verification_token = captcha();
  assert.equal((await give({ ...guest, verification_token }, guestToken)).status, 201);
  // Same card, same guest and the same captcha as the line before: the repeat is refused, and the
  // ledger below has just one charge of Ann's.
  assert.equal((await give({ ...guest, verification_token }, guestToken)).status, 422);

  const { charges } = await fetchJson('GET /_control/ledger');
  assert.deepEqual(
    charges.map(({ donor, method, funds, total }: any) => [donor, method, funds, total]),
    [
      ['Evelyn Hart <evelyn@people.example>', 'Visa 4242', { tithes: 2000, kenya: 550 }, 2550],
      ['Ann Lee <ann@people.example>', 'Visa 4242', { tithes: 2000, kenya: 550 }, 2550],
    ],
  );
  // Sorted by newest first, the gift just given comes before those of earlier years in the
  // fixtures.
  const sent = await fetchJson('GET /donations/v1/donations?sort=-auth_date', { token });
  assert.deepEqual(sent._embedded.donations[0].designations, gift.designations);
});

test('a schedule is taken, changed and deleted', async () => {
  const path = '/donations/v1/recurring-donations';
  // 4 January 2030 is a Friday, so the start fits BYDAY=FR and is itself the first date, as `next`
  // shows below.
  const rule = 'DTSTART:20300104T190000Z\nRRULE:FREQ=WEEKLY;INTERVAL=1;BYDAY=FR';
  const { id } = await fetchJson(`POST ${path}`, {
    token,
    body: { ...gift, recurrence_rule: rule },
  });
  // Changes the amounts and the payment method but not the rule, which the ledger must still show
  // as it was.
  const change = {
    designations: [cents(1000)],
    _embedded: { 'payment-source': { id: 'evelyn-bank' } },
  };
  assert.equal((await send(`PATCH ${path}/${id}`, { token, body: change })).status, 200);
  const { schedules } = await fetchJson('GET /_control/ledger');
  assert.deepEqual(schedules, [
    {
      donor: 'Evelyn Hart <evelyn@people.example>',
      method: 'ACH 6789',
      funds: { tithes: 1000 },
      total: 1000,
      rule,
      next: '2030-01-04T19:00:00.000Z',
    },
  ]);
  assert.equal((await send(`DELETE ${path}/${id}`, { token })).status, 204);
  // The schedule is gone after the first DELETE, so the second finds nothing.
  assert.equal((await send(`DELETE ${path}/${id}`, { token })).status, 404);
  assert.deepEqual((await fetchJson('GET /_control/ledger')).schedules, []);
});

// Each row breaks one thing in the valid gift. In "an amount of 0" the first designation is fine,
// which shows that one bad part refuses the whole gift.
for (const [what, status, changes] of [
  ['no amount', 422, { designations: [] }],
  ['half a cent', 422, { designations: [cents(10.5)] }],
  ['an amount of 0', 422, { designations: [cents(100), cents(0)] }],
  ['an amount as text', 422, { designations: [cents('2000')] }],
  ['an unknown fund', 422, { designations: [cents(100, 'harbor-boats')] }],
  ['another currency', 422, { designations: [cents(100, 'tithes', 'EUR')] }],
  ["a stranger's method", 422, { instrument: { id: 'sofia-refused' } }],
  ['a disabled method', 422, { instrument: { id: 'evelyn-bank-code' } }],
  ['an unknown terminal', 422, { terminal_id: 'terminal-mars' }],
] as const)
  test(`a gift with ${what} is refused`, async () => {
    assert.equal((await give(changes)).status, status);
    // A refused gift must leave no trace, so checking the status alone isn't enough.
    assert.deepEqual((await fetchJson('GET /_control/ledger')).charges, []);
  });

// Adding the card succeeds, and so do the checks of `readOrder`. The 402 comes from the donations
// route, just before the charge.
test('a card can be refused only when it is charged', async () => {
  const guest = { ...(await addGuestCard('refuses_charges')), verification_token: captcha() };
  assert.equal((await give(guest, guestToken)).status, 402);
});

// The donor sees the same failure both times, but the ledger differs: 0 charges if the request is
// dropped first, 1 if the server acts before the answer is lost.
test('an answer can be lost before or after the gift was charged', async () => {
  const countOf = async () => (await fetchJson('GET /_control/ledger')).charges.length;
  const fault = { path: '/donations/*', drop: true, times: 1 };
  await send('POST /_control/faults', { body: fault });
  await assert.rejects(give());
  assert.equal(await countOf(), 0);
  await send('POST /_control/faults', { body: { ...fault, actsFirst: true } });
  // Reads the body too, because `fetch` can resolve with the headers before the connection breaks.
  await assert.rejects(give().then(response => response.text()));
  assert.equal(await countOf(), 1);
});

// 03:00 UTC on 2 January is still the evening of 1 January in America. The start at 19:00 UTC is
// already eight hours past, yet the gift must keep that date and not move on to 1 February.
test('a gift that starts on an American evening is charged on that day', async context => {
  context.mock.timers.enable({ apis: ['Date'], now: new Date('2027-01-02T03:00:00Z') });
  const response = await fetchJson('POST /donations/v1/recurring-donations', {
    token: makeToken({ sub: 'evelyn-hart', apps: {}, orgs: {} }, 60),
    body: {
      ...gift,
      recurrence_rule: 'DTSTART:20270101T190000Z\nRRULE:FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=1',
    },
  });
  assert.equal(response.next_process_at, '2027-01-01T19:00:00.000Z');
});

test('a scheduled gift whose payment method is gone fails on its day', async () => {
  await send('DELETE /payments/v1/instruments/evelyn-visa', { token });
  // `now-1d` is a relative time, which makes this schedule due whenever the test runs.
  const due = [{ id: 'weekly', next_process_at: 'now-1d' }];
  await send('PATCH /_control/data', { body: { 'recurring-donations': due } });
  // This request itself triggers the charge, as listing donations charges due gifts first. With no
  // payment method left, `charge` stores the gift as "failed", and the ledger leaves it out.
  const { _embedded } = await fetchJson('GET /donations/v1/donations?sort=-auth_date', { token });
  assert.equal(_embedded.donations[0].status, 'failed');
  assert.deepEqual((await fetchJson('GET /_control/ledger')).charges, []);
});

test('a pledge knows what was given since its campaign began', async () => {
  const path = '/donations/v1/pledges';
  const read = async () => {
    const { _embedded } = await fetchJson(`GET ${path}?include=campaigns,given`, { token });
    // The share of the pledge that was given: 1 is fulfilled, and 1.25 is a quarter more than
    // promised.
    return _embedded.pledges.map((pledge: any) => [
      pledge._embedded.campaign.title,
      pledge.gross_given.value / pledge.amount.value,
    ]);
  };
  assert.deepEqual(await read(), [
    ['A new roof', 0.4],
    ['Ten wells in Kenya', 1.25],
  ]);
  // $100 moves the share from 0.4 to 0.5, so the pledge is for $1,000.
  await give({ designations: [cents(10_000, 'roof')] });
  assert.deepEqual((await read())[0], ['A new roof', 0.5]);

  const pledge = (campaign: string) => ({
    token,
    body: { amount: { value: 5000 }, _embedded: { campaign: { id: campaign } } },
  });
  assert.equal((await send(`POST ${path}`, pledge('new-roof'))).status, 201);
  assert.equal((await send(`POST ${path}`, pledge('wells'))).status, 422);
});

/*
 * Checks that the cents of the funds add up to the total that the donor pays, with and without the
 * fee. The last test covers the keys of a split gift's parts, by which a part is found when it
 * changes.
 */
import { getOrder } from './getOrder';
import type { DonationTerminal } from './services/DonationTerminal';
import { addGift, changeGift, nothing, type SplitGift } from './SplitGift';

const rates = {
  card: { percent_fee: 2.9, flat_fee: 30 },
  ach: { percent_fee: 0.8, flat_fee: 0 },
};
const terminal: DonationTerminal = {
  id: '1',
  donor_covered_fees_enabled: true,
  _embedded: { payment_account: { currency: 'USD', rates: { base: rates } } },
};

const giftsOf = (...amounts: string[]) =>
  amounts.map((amount, index): SplitGift => ({
    key: index + 1,
    amount,
    campusFundSelection: { campus: nothing, fund: { id: `${index}`, name: '' } },
  }));

// The fee is also charged on itself: 35.00 by card needs (3500 + 30) / 0.971, rounded to 3635. The
// shares of those 135 extra cents round down to 77, 38 and 19, and the cent left over goes to the
// first fund.
test.each([
  // [amounts, covers the fee, payment type, cents of each fund]
  [['20.00', '10.00', '5.00'], true, 'Visa', [2078, 1038, 519]],
  [['20.00', '10.00', '5.00'], false, 'Visa', [2000, 1000, 500]],
  [['1,000.00'], true, 'ACH', [100_806]],
  [['0.29'], true, undefined, [61]],
  [['1.15', '2.30'], false, undefined, [115, 230]],
])('%j with the fee covered: %j, paid by %s', (amounts, coversFee, type, cents) => {
  const order = getOrder(terminal, giftsOf(...amounts), { coversFee, note: '' }, type);
  expect(order.content.designations.map(({ amount }) => amount.value)).toEqual(cents);
  expect(order.total).toBe(cents.reduce((sum, value) => sum + value));
});

// The donor asks to cover the fee, but the order says false, because its flag follows the fee that
// is really added.
test('without rates there is no fee to cover', () => {
  const withoutRates = { ...terminal, _embedded: {} };
  const order = getOrder(withoutRates, giftsOf('10'), { coversFee: true, note: '' });
  expect(order).toMatchObject({ fee: undefined, total: 1000, content: { coversFee: false } });
});

test('a new part never gets the key of another one', () => {
  const add = (parts: SplitGift[]) => addGift(parts, { campus: nothing, fund: nothing });
  // The parts left have the keys 2 and 3, so a key counted from the length of the list would be 3
  // again.
  const [, ...rest] = add(add(giftsOf('1')));
  const gifts = changeGift(add(rest), 3, { amount: '7' });
  expect(gifts.map(({ key, amount }) => [key, amount])).toEqual([
    [2, ''],
    [3, '7'],
    [4, ''],
  ]);
});

/*
 * Checks how a gift is read from the query parameters of the page and written back to them. Most
 * cases give broken or unknown values and expect a usable gift: an empty amount, no fund, or today
 * as the start date. The round trip near the end ties both directions together, since a reload
 * must restore the same gift.
 */
import { today } from './frequencies';
import { type GiveParams, paramsOf, readGift, writeParams } from './giftAddress';
import { encodeSplitGifts } from './SplitGift';

const fund = (id: string) => ({ id, name: `Fund ${id}`, subFunds: [] });
const funds = { allFunds: [fund('1'), fund('2')], allCampuses: [] };
const campuses = {
  allFunds: [fund('1'), fund('2')],
  allCampuses: [
    { id: 'north', name: 'North', funds: [fund('1')] },
    { id: 'south', name: 'South', funds: [fund('1'), fund('2')] },
  ],
};

const read = (params: GiveParams, lists: typeof campuses | typeof funds = funds) =>
  readGift(params, lists, { donorChooses: true, isKiosk: false });

// The limit is inclusive, so 1,000,000 passes and one dollar more empties the field. A comma
// followed by two digits starts the cents, while one followed by three digits separates thousands.
test.each([
  ['25', '25.00'],
  ['12.5', '12.5'],
  ['12,50', '12.50'],
  ['1,250', '1,250.00'],
  ['1000000', '1,000,000.00'],
  ['1000001', ''],
  ['1e3', '13.00'], // as the amount field shows it
  ['-5', '5.00'],
  ['0.00', ''],
  ['<b>', ''],
])('reads the amount %j of a URL as %j', (amount, shown) =>
  expect(read({ amount }).gifts[0].amount).toBe(shown),
);

test('takes only funds and campuses that the church has', () => {
  const selectionOf = (params: GiveParams) => read(params, campuses).gifts[0].campusFundSelection;
  const south = { id: 'south', name: 'South' };
  const none = { id: '', name: '' };
  expect(selectionOf({ fund_id: '2' })).toEqual({
    campus: south,
    fund: { id: '2', name: 'Fund 2' },
  });
  // An unknown fund doesn't discard the campus, which is looked up by its own id.
  expect(selectionOf({ fund_id: '9', campus_id: 'south' })).toEqual({ campus: south, fund: none });
  expect(selectionOf({ fund_id: '2', campus_id: 'north' }).fund.id).toBe('1'); // its only fund
  expect(selectionOf({ campus_id: 'east' })).toEqual({ campus: none, fund: none });
});

test('a start date before today becomes today', () => {
  for (const next_process_date of ['01/01/2020', '13/45/2099', 'soon', undefined])
    expect(read({ next_process_date }).startDate).toBe(today());
  expect(read({ next_process_date: '12/31/2099' }).startDate).toBe('12/31/2099');
});

const encode = (value: unknown) => encodeSplitGifts(value as never);

// Each case falls back to the single amount. In the last one both parts are within the limit, but
// their sum of 1,200,000 is not.
test.each([
  ['no JSON', '%%%'],
  ['a number', encode(7)],
  ['a list of something else', encode([1, null])],
  ['more than the limit', encode(Array(2).fill({ amount: '600000', campusFundSelection: {} }))],
])('ignores a split gift that is %s', (_, split) => {
  expect(read({ split, amount: '25' }).gifts).toMatchObject([{ amount: '25.00' }]);
});

test('the comma before the cents of a split gift does not make it larger', () => {
  const split = encode([{ amount: '12,50', campusFundSelection: {} }]);
  expect(read({ split }).gifts[0].amount).toBe('12.50');
});

// The encoded parts have no names or keys. Reading adds them from the lists and the order of the
// parts, so the comparison starts from a gift that was read once.
test('reads the gift that it has written, whatever the names contain', () => {
  const split = encode([
    { amount: '20', campusFundSelection: { fund: { id: '1' } } },
    { amount: '1,250.5', campusFundSelection: { fund: { id: '2' } } },
  ]);
  for (const params of [
    { split, frequency: 'monthly' },
    { amount: '3.10', fund_id: '2' },
  ]) {
    const gift = read(params);
    const query = new URLSearchParams(writeParams(paramsOf(gift)));
    expect(read(Object.fromEntries(query))).toEqual(gift);
  }
  // The equals sign can stay, because a parser splits a parameter at the first one only. A bare
  // plus would come back as a space.
  expect(writeParams({ fund_id: 'a&b=c #+%', amount: '' })).toBe('fund_id=a%26b=c%20%23%2B%25');
});

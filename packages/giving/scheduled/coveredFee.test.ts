/*
 * Checks that the covered fee is taken out of stored amounts in the right place, and that amounts
 * are turned into field text.
 */
import type { RecurringDonation } from '../services/donationRecords';
import { getAmountsWithoutFee, toAmountText } from './coveredFee';

/**
 * 2.9% plus 30 cents. A stored total of 7755 contains a fee of 255, which leaves the default
 * `amount` of 7500.
 */
const card = { percent_fee: 2.9, flat_fee: 30 };

const giftOf = (stored: number[], changes: Partial<RecurringDonation> = {}): RecurringDonation => ({
  id: '1',
  amount: 7500,
  currency: 'USD',
  recurrence_rule: '',
  next_process_at: '',
  created_at: '2025-08-01T12:00:00Z',
  donor_covered_fee: true,
  designations: stored.map(value => ({
    amount: { currency: 'USD', value },
    campus: null,
    fund: '1',
  })),
  ...changes,
});

/**
 * Before the cutoff in `coveredFee.ts`, while the default in `giftOf` lies after it.
 */
const old = { created_at: '2025-03-10T12:00:00Z' };

// In new gifts the first amount's share decides. With two funds the limit is 60%: 5170 of 7755 is
// 67%, so the whole 255 comes off the first amount and leaves 4915. For 3878 of 7755 it is 50%, so
// the fee is spread as 128 and 127.
test.each([
  ['an old gift, whose first amount has the whole fee', [5255, 2500], old, [5000, 2500]],
  ['an old gift after its first change', [5170, 2585], old, [4915, 2585]],
  ['a new gift, whose fee is spread', [2585, 5170], {}, [2500, 5000]],
  ['a new gift with equal amounts', [3878, 3877], {}, [3750, 3750]],
  ['a new gift with a large first amount', [5170, 2585], {}, [4915, 2585]],
  ['a new gift with the pattern of an old one', [5255, 2500], {}, [5000, 2500]],
  [
    'a new gift with a large first amount and cents',
    [17425, 10263],
    { amount: 26855 },
    [16592, 10263],
  ],
  ['a gift to one fund', [7755], {}, [7500]],
  ['a gift without the fee', [5170, 2585], { donor_covered_fee: false }, [5170, 2585]],
])('takes the fee out of %s', (_, stored, changes, expected) => {
  expect(getAmountsWithoutFee(giftOf(stored, changes), card)).toEqual(expected);
});

// The gift is marked as having a covered fee, but without a rate that fee can't be computed and
// counts as 0.
test('without a rate the amounts stay as they are stored', () => {
  expect(getAmountsWithoutFee(giftOf([5170, 2585]))).toEqual([5170, 2585]);
});

test('writes amounts as people type them', () => {
  expect([2500, 3750, 123_450].map(toAmountText)).toEqual(['25', '37.50', '1,234.50']);
});

import { allocateFeesGoMatching } from '../fees';
import { centsPerDollar, formatCurrencyInput, sum } from '../money';
import type { Designation, RecurringDonation } from '../services/donationRecords';
import type { FeeRate } from '../services/DonationTerminal';

/** Older gifts have the whole fee in their first amount. Since then it is spread over all amounts. */
const feeIsSpreadSince = new Date(2025, 5, 25);

/** The fee in an amount that already includes it, in cents. */
const getContainedFee = (total: number, { percent_fee, flat_fee }: FeeRate) =>
  total - Math.round(total * (1 - percent_fee / 100) - flat_fee);

/** Whether the first amount seems to contain the whole fee, although the gift is not that old. */
function hasOldFeePattern(stored: number[], fee: number, amount: number) {
  const total = sum(stored);
  const isFirstLarge = stored[0] / total > 1.2 / stored.length;
  return (stored.length === 1 || isFirstLarge) && Math.abs(total - fee - amount) <= 1;
}

/**
 * The amounts of a scheduled gift without the fee that the donor covers, in cents. The stored amounts
 * contain this fee. Without a rate they stay as they are.
 */
export function getAmountsWithoutFee(
  { designations, amount, donor_covered_fee, created_at }: RecurringDonation,
  rate?: FeeRate,
): number[] {
  const stored = designations.map(designation => designation.amount.value);
  const fee = donor_covered_fee && rate ? getContainedFee(sum(stored), rate) : 0;
  if (fee <= 0) return stored;

  const [first, ...others] = stored;
  const shares = allocateFeesGoMatching(stored, fee);
  const fromFirst = [first - fee, ...others];
  const fromAll = stored.map((value, index) => value - shares[index]);

  const isOld = Boolean(created_at) && new Date(created_at!) < feeIsSpreadSince;
  return isOld || hasOldFeePattern(stored, fee, amount) ? fromFirst : fromAll;
}

interface Content {
  designations: Designation[];
}

/**
 * The designations to save. The fee in the stored amounts can be split in another way than new fees
 * are. So a gift keeps its stored amounts until the donor changes an amount, a fund or the fee, and no
 * money moves from one fund to another by itself. `opened` is the gift as the form first showed it.
 */
export const keepStoredAmounts = (
  { designations: stored }: RecurringDonation,
  opened: Content,
  { designations }: Content,
): Designation[] =>
  JSON.stringify(designations) === JSON.stringify(opened.designations)
    ? designations.map((designation, index) => ({ ...designation, amount: stored[index].amount }))
    : designations;

/** The text for an amount field: 2500 cents become "25", and 3750 become "37.50". */
export const toAmountText = (cents: number) =>
  formatCurrencyInput((cents / centsPerDollar).toFixed(2).replace(/\.00$/, ''));

import { sum } from './money';
import type { DonationTerminal, FeeRate } from './services/DonationTerminal';

/** Undefined if the church has no rates: then donors can't cover the fee. */
export function getFeeRate(terminal: DonationTerminal, paymentType?: string): FeeRate | undefined {
  const rates = terminal._embedded?.payment_account?.rates?.base;
  return paymentType === 'ACH' ? rates?.ach : rates?.card;
}

/**
 * The fee that donors pay on top of their gift, so that the church gets the whole gift: the payment
 * processor takes its percentage of gift and fee together. In cents.
 */
export function getCoveredFee(amounts: number[], { percent_fee, flat_fee }: FeeRate) {
  const total = sum(amounts);
  if (!total) return 0;
  return Math.round((total + flat_fee) / (1 - percent_fee / 100) - total);
}

/**
 * Splits a fee over the amounts of a gift, all in cents. The donations service splits it in the same
 * way: each share is rounded down, and the first ones get the cents that are left.
 */
export function allocateFeesGoMatching(amounts: number[], fee: number): number[] {
  const total = sum(amounts);
  if (!total) return amounts.map(() => 0);
  const shares = amounts.map(amount => Math.floor((fee * amount) / total));
  const left = fee - sum(shares);
  return shares.map((share, index) => share + (index < left ? 1 : 0));
}

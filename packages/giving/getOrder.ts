import { allocateFeesGoMatching, getCoveredFee, getFeeRate } from './fees';
import { sum, toCents } from './money';
import type { Designation } from './services/donationRecords';
import { currencyOf, type DonationTerminal } from './services/DonationTerminal';
import type { SplitGift } from './SplitGift';

export interface PaymentOptions {
  /** The donor also pays the fee of the payment processor. */
  coversFee: boolean;
  note: string;
}

/**
 * What the donor pays. The button shows the total of the same designations that are sent, so nobody
 * is charged another amount than they saw. `paymentType` decides the fee: "ACH" is a bank account.
 */
export function getOrder(
  terminal: DonationTerminal,
  gifts: SplitGift[],
  { coversFee, note }: PaymentOptions,
  paymentType?: string,
) {
  const currency = currencyOf(terminal);
  const amounts = gifts.map(gift => toCents(gift.amount));
  const rate = terminal.donor_covered_fees_enabled ? getFeeRate(terminal, paymentType) : undefined;
  /** In cents. Undefined if donors can't cover the fee. */
  const fee = rate && getCoveredFee(amounts, rate);
  const coveredFee = coversFee && fee ? fee : 0;
  const shares = allocateFeesGoMatching(amounts, coveredFee);
  const designations = gifts.map(
    ({ campusFundSelection: { campus, fund } }, index): Designation => ({
      amount: { currency, value: amounts[index] + shares[index] },
      campus: campus.id || null,
      fund: fund.id,
    }),
  );
  return {
    fee,
    total: sum(designations.map(({ amount }) => amount.value)),
    content: { designations, coversFee: coveredFee > 0, note },
  };
}

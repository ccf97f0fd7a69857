import type { Fixtures } from '../fixtures.ts';
import type { Donation } from './donations.ts';
import { type Designation, type Donor, totalOf } from './gifts.ts';
import type { PaymentMethod } from './payment-methods.ts';
import type { Schedule } from './schedules.ts';

/**
 * Every charge that this server took, and every schedule that it took or changed, oldest first.
 * Tests and people compare it with what a donor saw. Amounts are in cents.
 */
export function ledgerOf(data: Fixtures) {
  const methods = data.list<PaymentMethod>('payment-methods');
  return {
    charges: data
      .list<Donation>('donations')
      .filter(({ is_new }) => is_new)
      .map(({ donor, instrument, designations, auth_date, memo }) => ({
        at: auth_date,
        donor: nameOf(donor),
        method: labelOf(instrument),
        ...amountsOf(designations),
        memo,
      })),
    schedules: data
      .list<Schedule>('recurring-donations')
      .filter(({ is_new }) => is_new)
      .map(({ donor, method, designations, recurrence_rule, next_process_at, donor_memo }) => ({
        donor: nameOf(donor),
        method: labelOf(methods.find(({ id }) => id === method)),
        ...amountsOf(designations),
        rule: recurrence_rule,
        next: next_process_at,
        memo: donor_memo,
      })),
  };
}

const nameOf = ({ first_name, last_name, email }: Donor) => `${first_name} ${last_name} <${email}>`;

const labelOf = (method?: { type: string; last_four: string }) =>
  method ? `${method.type} ${method.last_four}` : 'none';

/** `funds` maps the id of a fund to its cents. */
function amountsOf(designations: Designation[]) {
  const funds: Record<string, number> = {};
  for (const { fund, amount } of designations) funds[fund] = (funds[fund] ?? 0) + amount.value;
  return { funds, total: totalOf(designations) };
}

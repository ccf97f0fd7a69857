import type { Fixtures } from '../fixtures.ts';
import type { Person } from '../people.ts';
import { newDonations } from './charges.ts';
import { type Designation, type FundAmounts, totalOf } from './gifts.ts';
import type { Pledge } from './pledges.ts';
import { allSchedules, chargeDueGifts, methodOf } from './schedules.ts';

/**
 * Every charge that this server took, and every schedule and pledge that it took or changed, oldest
 * first. Tests and people compare it with what a donor saw. Amounts are in cents.
 */
export function ledgerOf(data: Fixtures) {
  chargeDueGifts(data);
  const findDonor = (id: string) => {
    const person = data.list<Person>('people').find(person => person.id === id);
    return person ? nameOf(person) : id; // people can delete their accounts
  };
  return {
    charges: newDonations(data)
      .filter(({ status }) => status !== 'failed')
      .map(({ donor, instrument, designations, auth_date, memo }) => ({
        at: auth_date,
        donor: nameOf(donor),
        method: labelOf(instrument),
        ...amountsOf(designations),
        memo,
      })),
    schedules: allSchedules(data)
      .filter(({ is_new }) => is_new)
      .map(schedule => ({
        donor: findDonor(schedule.person),
        method: labelOf(methodOf(data, schedule)),
        ...amountsOf(schedule.designations),
        rule: schedule.recurrence_rule,
        next: schedule.next_process_at,
        memo: schedule.donor_memo,
      })),
    pledges: data
      .list<Pledge>('pledges')
      .filter(({ is_new }) => is_new)
      .map(({ person, campaign, cents }) => ({
        donor: findDonor(person),
        campaign,
        total: cents,
      })),
  };
}

const nameOf = ({ first_name, last_name, email }: Omit<Person, 'id' | 'profile_id'>) =>
  `${first_name} ${last_name} <${email}>`;

const labelOf = (method?: { type: string; last_four: string }) =>
  method ? `${method.type} ${method.last_four}` : 'none';

/** `funds` maps the id of a fund to its cents. */
function amountsOf(designations: Designation[]) {
  const funds: FundAmounts = {};
  for (const { fund, amount } of designations) funds[fund] = (funds[fund] ?? 0) + amount.value;
  return { funds, total: totalOf(designations) };
}

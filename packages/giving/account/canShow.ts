import type { Donation, RecurringDonation } from '../services/donationRecords';

/** Whether a record has all that its row shows. The others are left out of their lists. */
export const canShowGift = ({ id, auth_date, total_amount }: Partial<Donation>) =>
  Boolean(id && auth_date && (!total_amount?.value || total_amount.currency));

export const canShowSchedule = (gift: Partial<RecurringDonation>) =>
  Boolean(
    gift.amount &&
    gift.currency &&
    gift.recurrence_rule &&
    gift.next_process_at &&
    gift.designations,
  );

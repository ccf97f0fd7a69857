import type { GivingFrequency } from './frequencies';
import type { Designation, NewDonation } from './services/donationRecords';
import { DonationsService } from './services/DonationsService';
import { loadScheduledGifts } from './services/loadScheduledGifts';
import { forgetRequest, prepareRequest } from './unclearRequests';

interface Donor {
  token: string;
  userId?: string;
  appKey: string;
  orgKey: string;
}

interface Order {
  designations: Designation[];
  frequency: GivingFrequency;
  startDate: string;
  instrument?: NewDonation['instrument'];
}

interface ListedGift {
  id: string;
  created_at?: string;
  status?: string;
  designations?: Designation[];
}

/** Returns undefined if the list can't be loaded. */
async function listGifts(donor: Donor, isRecurring: boolean): Promise<ListedGift[] | undefined> {
  const { token, userId, appKey, orgKey } = donor;
  if (!userId) return undefined;
  if (isRecurring) {
    const filters = [['app_key', appKey] as const, ['scheduled', 'true'] as const];
    return loadScheduledGifts({ token, filters }).catch(() => undefined);
  }
  const { body } = await DonationsService.GetDonations({
    token,
    sort: '-created_at',
    filters: [
      ['org_key', orgKey],
      ['end-user.id', userId],
    ],
    pages: [['size', 20]],
  });
  return body && (body._embedded?.donations ?? []);
}

const summarize = (designations: Designation[] = []) =>
  designations
    .map(({ fund, campus, amount }) => `${fund} ${campus ?? ''} ${amount.value}`)
    .sort()
    .join();

const kindOf = (isRecurring: boolean) => (isRecurring ? 'recurring' : 'once');

/** Call this before a gift is sent. See `prepareRequest`. */
export const prepareGift = (
  donor: Donor,
  { designations, frequency, startDate, instrument }: Order,
) =>
  prepareRequest({
    kind: kindOf(Boolean(frequency.rrule)),
    list: () => listGifts(donor, Boolean(frequency.rrule)),
    contentOf: gift => (gift.status === 'failed' ? 'failed' : summarize(gift.designations)),
    content: summarize(designations),
    details: JSON.stringify([instrument, frequency.rrule && [frequency.name, startDate]]),
  });

/** Call this once it is known that no gift was lost. */
export const forgetSentGift = (isRecurring: boolean) => forgetRequest(kindOf(isRecurring));

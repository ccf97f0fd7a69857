import type { Designation } from './services/donationRecords';
import { DonationsService } from './services/DonationsService';
import { loadScheduledGifts } from './services/loadScheduledGifts';
import { forgetRequest, prepareRequest } from './unclearRequests';

interface Donor {
  token: string;
  userId?: string;
  appKey: string;
  orgKey: string;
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
export const prepareGift = (donor: Donor, isRecurring: boolean, designations: Designation[]) =>
  prepareRequest({
    kind: kindOf(isRecurring),
    list: () => listGifts(donor, isRecurring),
    isSame: gift =>
      gift.status !== 'failed' && summarize(gift.designations) === summarize(designations),
  });

/** Call this once it is known that no gift was lost. */
export const forgetSentGift = (isRecurring: boolean) => forgetRequest(kindOf(isRecurring));

import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import { within } from '~/kit/utilities/within';

import type { Designation } from './services/donationRecords';
import { DonationsService } from './services/DonationsService';

/**
 * If the response to a gift is lost, nobody knows whether the service has taken the gift. Sending it
 * again could charge the donor twice, so the next attempt first looks for it in the donor's gifts.
 */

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

/** A gift that was sent, before its response. The next page reads this if the donor reloads. */
interface SentGift {
  sentAt: number;
  /** The donor's gifts before this one. Absent if the list could not be loaded. */
  earlierIds?: string[];
}

const keyFor = (isRecurring: boolean) =>
  `unclear_gift_${isRecurring ? 'recurring' : 'once'}` as const;

const hourMs = 3_600_000;

/** After a day, an equal gift is more likely a new one. */
const isRecent = ({ sentAt }: SentGift) => Date.now() - sentAt < 24 * hourMs;

async function readSentGift(isRecurring: boolean): Promise<SentGift | undefined> {
  const text = await getStoredItem(keyFor(isRecurring));
  const gift: SentGift | undefined = text ? JSON.parse(text) : undefined;
  return gift && isRecent(gift) ? gift : undefined;
}

/** Returns undefined if the list can't be loaded. */
async function listGifts(donor: Donor, isRecurring: boolean): Promise<ListedGift[] | undefined> {
  const { token, userId, appKey, orgKey } = donor;
  if (!userId) return undefined;
  if (isRecurring) {
    const filters = [['app_key', appKey] as const, ['scheduled', 'true'] as const];
    const sort = 'next_process_at';
    const { body } = await DonationsService.GetRecurringDonations({ token, sort, filters });
    return body && (body._embedded?.['recurring-donations'] ?? []);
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

/** Finds the sent gift among the donor's gifts. */
const findGift = (gifts: ListedGift[], sent: SentGift, designations: Designation[]) =>
  gifts.find(
    ({ id, status, created_at, designations: given }) =>
      status !== 'failed' &&
      summarize(given) === summarize(designations) &&
      (sent.earlierIds
        ? !sent.earlierIds.includes(id)
        : // an hour earlier, because the device's clock can be wrong
          new Date(created_at ?? 0).getTime() > sent.sentAt - hourMs),
  );

/** How long a first attempt waits for the list. Later attempts need it. */
const timeoutMs = 3000;

/**
 * Call this before a gift is sent. "taken": the service has already taken it. "unknown": this can't be
 * found out now. In both cases don't send it. "retry": send it, although an earlier response was lost.
 */
export async function prepareGift(donor: Donor, isRecurring: boolean, designations: Designation[]) {
  const sent = await readSentGift(isRecurring);
  const list = listGifts(donor, isRecurring);
  const gifts = await (sent ? list : within(timeoutMs, list));
  if (sent) {
    if (!gifts) return 'unknown';
    return findGift(gifts, sent, designations) ? 'taken' : 'retry';
  }
  const gift: SentGift = { sentAt: Date.now(), earlierIds: gifts?.map(({ id }) => id) };
  await setStoredItem(keyFor(isRecurring), JSON.stringify(gift));
  return 'first';
}

/** Call this once it is known that no gift was lost. */
export const forgetSentGift = (isRecurring: boolean) => removeStoredItem(keyFor(isRecurring));

import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { loadGifts } from './account/loadGifts';
import type { GivingFrequency } from './frequencies';
import type { Designation, NewDonation } from './services/donationRecords';
import { loadScheduledGifts } from './services/loadScheduledGifts';
import { hourMs, isUnclearResponse, type OnceRequest, sendOnce } from './unclearRequests';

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
  isRecurring: boolean;
}

/**
 * Lists the last gifts and all scheduled ones: the donor may have made a repeating gift a one-time
 * gift since the response was lost. Throws if a list can't be loaded.
 */
async function listGifts({ token, userId, appKey, orgKey }: Donor): Promise<ListedGift[]> {
  const [{ gifts }, scheduled] = await Promise.all([
    loadGifts({ token, userId, orgKey, sort: '-created_at', pages: [['size', 20]] }),
    loadScheduledGifts({
      token,
      filters: [
        ['app_key', appKey],
        ['scheduled', 'true'],
      ],
    }),
  ]);
  return [
    ...gifts.map(gift => ({ ...gift, isRecurring: false })),
    ...scheduled.map(gift => ({ ...gift, isRecurring: true })),
  ];
}

const summarize = (designations: Designation[] = [], isRecurring: boolean) =>
  [
    isRecurring,
    ...designations
      .map(({ fund, campus, amount }) => `${fund} ${campus ?? ''} ${amount.value}`)
      .sort(),
  ].join();

/** Sends a gift only once. See `sendOnce`. */
export const sendGiftOnce = (
  donor: Donor,
  { designations, frequency, startDate, instrument }: Order,
  request: Pick<OnceRequest<ListedGift>, 'send' | 'isOpen' | 'onWait'>,
) =>
  sendOnce({
    ...request,
    scope: ['gift', donor.appKey, donor.userId],
    list: () => listGifts(donor).catch(() => undefined),
    contentOf: gift =>
      gift.status === 'failed' ? 'failed' : summarize(gift.designations, gift.isRecurring),
    content: summarize(designations, Boolean(frequency.rrule)),
    details: JSON.stringify([instrument, frequency.rrule && [frequency.name, startDate]]),
  });

const guestKey = 'unclear_gift_guest';

/** Sends the gift of a guest, whose gifts can't be listed: after a reload, the page can only warn. */
export async function sendGuestGift(send: () => Promise<ServiceResponse>) {
  const lastSentAt = await getStoredItem(guestKey);
  await setStoredItem(guestKey, `${Date.now()}`);
  const response = await send();
  if (isUnclearResponse(response)) return response;
  // a refusal says nothing about an earlier gift
  if (response.ok === false && lastSentAt) await setStoredItem(guestKey, lastSentAt);
  else await removeStoredItem(guestKey);
  return response;
}

/** Whether the response to the last gift of a guest was lost, within an hour. */
export const isGuestGiftUnclear = async () =>
  Date.now() - Number(await getStoredItem(guestKey)) < hourMs;

import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { loadGifts } from './account/loadGifts';
import type { GivingFrequency } from './frequencies';
import type { Designation, NewDonation } from './services/donationRecords';
import { loadScheduledGifts } from './services/loadScheduledGifts';
import {
  endRequest,
  hourMs,
  isFailure,
  isUnclearResponse,
  type OnceRequest,
  sendOnce,
} from './unclearRequests';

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

const scopeOf = ({ appKey, userId }: Pick<Donor, 'appKey' | 'userId'>) => ['gift', appKey, userId];

/** Sends the gift of a member only once. See `sendOnce`. */
export const sendGiftOnce = (
  donor: Donor,
  { designations, frequency, startDate, instrument }: Order,
  request: Pick<OnceRequest<ListedGift>, 'pressedAt' | 'asked' | 'send' | 'isOpen' | 'onWait'>,
) =>
  sendOnce({
    ...request,
    onFoundOut: () => endWarning(donor.userId),
    scope: scopeOf(donor),
    list: () => listGifts(donor).catch(() => undefined),
    contentOf: gift =>
      gift.status === 'failed' ? 'failed' : summarize(gift.designations, gift.isRecurring),
    content: summarize(designations, Boolean(frequency.rrule)),
    details: JSON.stringify([instrument, frequency.rrule && [frequency.name, startDate]]),
  });

/** The last gift on this device that has had no response or, from a guest, no thanks. */
interface Warning {
  sentAt: number;
  /** Missing for a guest, whose gifts can't be listed. */
  userId?: string;
}

/** From an earlier version, in which only guests were warned. */
const warningKey = 'unclear_gift_guest';

/**
 * Sends a gift, and warns the next donor on this device for as long as it has no response. If the page
 * reloads meanwhile, the donor may have been signed out, and would be ready to give the same again. The
 * gifts of guests can't be looked up, so the warning stays until the thanks.
 */
export async function sendWithWarning(send: () => Promise<ServiceResponse>, userId?: string) {
  const earlier = await getStoredItem(warningKey);
  const warning: Warning = { sentAt: Date.now(), userId };
  await setStoredItem(warningKey, JSON.stringify(warning));
  const response = await send();
  if (isUnclearResponse(response) || isFailure(response)) return response;
  // a refusal says nothing about an earlier gift
  if (response.ok === false && earlier) await setStoredItem(warningKey, earlier);
  else if (response.ok === false || userId) await removeStoredItem(warningKey);
  return response;
}

async function readWarning(): Promise<Partial<Warning>> {
  return JSON.parse((await getStoredItem(warningKey)) ?? '{}');
}

/** Ends the warning if it is about a gift of this member. */
async function endWarning(userId?: string) {
  if ((await readWarning()).userId === userId) await removeStoredItem(warningKey);
}

/** Call this when the donor has read the thanks. The next gift is then a further one. */
export async function endGift(donor: Pick<Donor, 'appKey' | 'userId'>) {
  await Promise.all([endWarning(donor.userId), endRequest(scopeOf(donor))]);
}

/** Whether the last gift on this device has had no response, within an hour. */
export const isLastGiftUnclear = async () =>
  Date.now() - ((await readWarning()).sentAt ?? 0) < hourMs;

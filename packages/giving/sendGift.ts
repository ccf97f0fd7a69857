import type { ServiceResponse } from '~/service/ServiceResponse';

import { loadGifts } from './account/loadGifts';
import type { GivingFrequency } from './frequencies';
import { type OnceRequest, sendOnce } from './sendOnce';
import {
  endRequest,
  forgetRequest,
  hasServiceFailed,
  hourMs,
  isUnclearResponse,
  noteState,
  readRequest,
  readRequests,
  type Scope,
  sendAndNote,
  startRequest,
} from './sentRequests';
import type { Designation, NewDonation } from './services/donationRecords';
import { loadScheduledGifts } from './services/loadScheduledGifts';

/** Who gives to which church. A guest has no user's id. */
export interface DonorId {
  appKey: string;
  userId?: string;
}

interface Donor extends DonorId {
  token: string;
  orgKey: string;
}

interface NewGift {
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

const scopeOf = ({ appKey, userId }: DonorId): Scope => ['gift', appKey, userId];

/** Sends the gift of a member only once. See `sendOnce`. */
export const sendGiftOnce = (
  donor: Donor,
  { designations, frequency, startDate, instrument }: NewGift,
  request: Pick<OnceRequest<ListedGift>, 'pressedAt' | 'asked' | 'send' | 'isOpen' | 'onWait'>,
) =>
  sendOnce({
    ...request,
    scope: scopeOf(donor),
    list: () => listGifts(donor).catch(() => undefined),
    contentOf: gift =>
      gift.status === 'failed' ? 'failed' : summarize(gift.designations, gift.isRecurring),
    content: summarize(designations, Boolean(frequency.rrule)),
    details: JSON.stringify([instrument, frequency.rrule && [frequency.name, startDate]]),
  });

/**
 * Sends the gift of a guest. It can't be looked up later, so nothing keeps a guest from paying twice but the
 * warning of `isLastGiftUnclear`.
 */
export async function sendGuestGift(
  appKey: string,
  send: () => Promise<ServiceResponse>,
): Promise<ServiceResponse> {
  const scope = scopeOf({ appKey });
  const earlier = await readRequest(scope);
  const sent = await startRequest(scope, earlier);
  if (!sent) return sendGuestGift(appKey, send); // another browser tab has sent a gift meanwhile
  const response = await sendAndNote(send, () => noteState(scope, sent, { state: 'open' }));
  if (isUnclearResponse(response) || hasServiceFailed(response)) return response; // it stays open
  // a refusal says nothing about an earlier gift
  if (response.ok === false) await forgetRequest(scope, sent, earlier);
  else await noteState(scope, sent, { state: 'given' });
  return response;
}

/** Call this when the donor has read the thanks. The next gift is then a further one. */
export const endGift = (donor: DonorId) => endRequest(scopeOf(donor));

/**
 * Whether the thanks for the last gift on this device are missing, within an hour. Its donor may have been
 * signed out by a reload, and would be ready to give the same again. A gift of `member` doesn't count:
 * `sendGiftOnce` finds out what has become of it.
 */
export async function isLastGiftUnclear(member?: DonorId) {
  const [last] = (await readRequests('gift')).sort((a, b) => b.at - a.at);
  if (!last || last.state === 'thanked' || Date.now() - last.at >= hourMs) return false;
  return !member || last.id !== (await readRequest(scopeOf(member)))?.id;
}

import { getStoredItem, removeStoredItem } from '~/kit/storage';
import { writeItem } from '~/kit/storage/plainStore';
import type { StoredKey } from '~/kit/storage/storedKeys';
import { createTabLock } from '~/kit/utilities/createTabLock';
import { wait } from '~/kit/utilities/wait';
import { within } from '~/kit/utilities/within';
import { digestOf } from '~/service/CacheService';
import { isLost, type ServiceResponse } from '~/service/ServiceResponse';

/**
 * If the response to a gift or a pledge is lost, nobody knows whether the service has taken it. Sending
 * it again could charge the donor twice, so the next attempt first looks for it in the donor's records.
 * Donors who have read no thanks don't know it either. So the device remembers each request until then.
 */

interface Listed {
  id: string;
  created_at?: string;
}

/**
 * What was sent, before its response. The next page reads this if the donor reloads. It also survives
 * a sign-out, so it contains only ids and hashes.
 */
interface SentRequest {
  /** Another request, also by another browser tab, has another id. */
  id: string;
  sentAt: number;
  /** Until when the last of the orders was certainly under way. */
  lastSentAt: number;
  /** The donor's records before this one. Absent if the list could not be loaded. */
  earlierIds?: string[];
  /** More than one if the donor has changed the order and sent it again. */
  orders: Order[];
  /** The service has failed with the last one, so it isn't busy with it any more. */
  hasFailed?: boolean;
  /** The service has taken it, and only the thanks are missing. */
  isGiven?: boolean;
  /** When the donor read the thanks. Presses from before that, in another browser tab, mean this one. */
  thankedAt?: number;
}

interface Order {
  /** The part that the service's record contains too, such as the amounts. */
  content: string;
  /** Everything else that matters to the donor, such as the payment method. */
  details?: string;
}

/**
 * What kind of request it is, to whom and by whom, such as ["gift", the app key, the user's id]. Other
 * requests say nothing about it.
 */
type Scope = (string | undefined)[];

export interface OnceRequest<Item extends Listed> extends Order {
  scope: Scope;
  /** When the donor pressed the button. */
  pressedAt: number;
  /** Belongs to the page: the id of the earlier request about which the donor was asked there. */
  asked: { current?: string };
  /**
   * There is more to do after a success, until `finishRequest`. If the donor reloads the page before
   * that, an equal request goes on with the next step.
   */
  hasNextStep?: boolean;
  /** Nothing is sent for a donor who has left the page: the next page could send it as well. */
  isOpen(): boolean;
  send(): Promise<ServiceResponse>;
  /** Called while it waits for the result of an earlier request, which takes up to half a minute. */
  onWait(): void;
  /** Called when it is known whether the service has taken the earlier request. */
  onFoundOut?(): Promise<void>;
  /** Loads the donor's records of this kind. Returns undefined if that fails. */
  list(): Promise<Item[] | undefined>;
  /** Returns the `content` of a record. */
  contentOf(item: Item): string;
}

/**
 * An equal record that was created at this time. It may be older than the lost request: the list from
 * before the request could not be loaded.
 */
interface EqualRecord {
  equalFrom: string;
  ok?: undefined;
}

/** Whether the service may have taken the request, but nobody knows. */
export const isUnclearResponse = (response: ServiceResponse) =>
  response.ok === false ? isLost(response) : !response.body?.id;

/** Whether the service has failed, perhaps only after it had taken the request. */
export const isFailure = ({ status }: ServiceResponse) => status === 500;

const keyFor = (scope: Scope) => `unclear_gift_${digestOf(scope.join())}` as const;

/** Requests that only this page knows, because the device's storage is full or blocked. */
const unstored = new Map<StoredKey, string>();

async function saveRequest(key: StoredKey, request: SentRequest) {
  const text = JSON.stringify(request);
  unstored.delete(key);
  await writeItem(key, text).catch(() => unstored.set(key, text));
}

export const hourMs = 3_600_000;

/** After a day, an equal request is more likely a new one. */
const isRecent = ({ sentAt }: SentRequest) => Date.now() - sentAt < 24 * hourMs;

async function readSentRequest(key: StoredKey): Promise<SentRequest | undefined> {
  const text = unstored.get(key) ?? (await getStoredItem(key));
  // requests of earlier versions have no id
  const request: SentRequest | undefined = text ? { id: '', ...JSON.parse(text) } : undefined;
  return request && isRecent(request) ? request : undefined;
}

const withLock = createTabLock('keld:giving');

/** Changes a stored request, or removes it. Does nothing if it isn't meant, as that of another tab. */
const changeRequest = (
  key: StoredKey,
  isMeant: (stored: SentRequest) => boolean | undefined,
  changes?: Partial<SentRequest>,
) =>
  withLock(async () => {
    const stored = await readSentRequest(key);
    if (!stored || !isMeant(stored)) return;
    if (changes) return saveRequest(key, { ...stored, ...changes });
    unstored.delete(key);
    await removeStoredItem(key);
  });

/** Call this after the last step, before the thanks. */
export const finishRequest = (scope: Scope) =>
  changeRequest(keyFor(scope), () => true, { isGiven: true });

/** Call this when the donor has read the thanks. The next request is then a further one. */
export const endRequest = (scope: Scope) =>
  changeRequest(keyFor(scope), ({ isGiven, thankedAt }) => isGiven && !thankedAt, {
    thankedAt: Date.now(),
  });

/**
 * A slow service can take a request long after the response was lost, or after the donor has reloaded
 * the page. Before this time, a request that isn't listed may still be taken.
 */
const settledMs = 30_000;

/** Whether the donor knew before this press what has become of the stored request. */
const isKnown = ({ id, thankedAt }: SentRequest, { asked, pressedAt }: OnceRequest<Listed>) =>
  id === asked.current ||
  // the device's clock may have been set back
  (thankedAt !== undefined && (thankedAt <= pressedAt || thankedAt > Date.now() + settledMs));

/** When the responses came that had these records. A request after that was another one. */
const confirmedAt = new Map<string, number>();

/** Whether a record was there before the request. Without a date it counts as new. */
function isEarlier({ id, created_at }: Listed, { earlierIds, sentAt }: SentRequest) {
  if ((confirmedAt.get(id) ?? Infinity) <= sentAt) return true;
  if (earlierIds) return earlierIds.includes(id);
  // an hour earlier, because the device's clock can be wrong
  return Boolean(created_at) && new Date(created_at!).getTime() <= sentAt - hourMs;
}

/** How long a first attempt waits for the list. Later attempts need it. */
const timeoutMs = 3000;

const listIds = async (list: () => Promise<Listed[] | undefined>) =>
  (await within(timeoutMs, list()))?.map(({ id }) => id);

const pollMs = 2000;

/** Returns the new records that are equal to an order, or undefined if the list can't be loaded. */
async function findTaken<Item extends Listed>(
  sent: SentRequest,
  { scope, list, contentOf, onWait }: OnceRequest<Item>,
) {
  let latest = sent;
  // the device's clock may have been set back
  const getSettledAt = () => Math.min(latest.lastSentAt, Date.now()) + settledMs;
  let settledAt = getSettledAt();
  for (;;) {
    const isSettled = latest.hasFailed || Date.now() >= settledAt;
    const taken = (await list())
      ?.filter(item => !isEarlier(item, sent))
      .map(item => ({ created_at: item.created_at, content: digestOf(contentOf(item)) }))
      .filter(({ content }) => sent.orders.some(order => order.content === content));
    if (!taken || taken.length || isSettled) return taken;
    onWait();
    await wait(pollMs);
    const stored = await readSentRequest(keyFor(scope));
    if (stored?.id !== sent.id || stored.lastSentAt === latest.lastSentAt) continue;
    latest = stored; // the page that has sent it still waits for the response
    settledAt = getSettledAt();
  }
}

/** Finds out what happened to an earlier request. Returns undefined if the service has not taken it. */
async function checkSentRequest<Item extends Listed>(
  sent: SentRequest,
  { content, details }: Order,
  request: OnceRequest<Item>,
) {
  const { scope, hasNextStep, asked } = request;
  const isOrdered = sent.orders.some(
    order => order.content === content && order.details === details,
  );
  if (sent.thankedAt && isOrdered) return 'taken';
  const taken = sent.isGiven ? undefined : await findTaken(sent, request);
  if (!taken && !sent.isGiven) return 'unclear';
  await request.onFoundOut?.();
  if (taken?.length === 0) return undefined;

  const equalFrom = taken?.[0].created_at;
  const isUncertain = !sent.earlierIds && !hasNextStep && equalFrom;
  const isEqual = isOrdered && taken?.some(record => record.content === content);
  // after an hour, people more likely want a further gift than try again
  const isRetry = hasNextStep || Date.now() - sent.lastSentAt < hourMs;
  if (isEqual && isRetry && !isUncertain) {
    const orders = [{ content, details }];
    if (!hasNextStep)
      await changeRequest(keyFor(scope), ({ id }) => id === sent.id, { isGiven: true, orders });
    return 'taken';
  }
  // it stays stored until the press that answers: the donor may leave the page before that
  asked.current = sent.id;
  return isUncertain ? { equalFrom } : 'otherTaken';
}

/** A request without an end must not lock the donor out. */
const maxSendingMs = 300_000;

/** Notes every two seconds that the request is under way, so that other pages wait for it. */
async function sendAndNote(send: () => Promise<ServiceResponse>, note: () => Promise<void>) {
  const end = Date.now() + maxSendingMs;
  const timer = setInterval(() => {
    if (Date.now() < end) void note();
  }, pollMs);
  const response = await send().finally(() => clearInterval(timer));
  if (isLost(response)) await note(); // the service may still be busy with it
  return response;
}

/**
 * Sends a request, unless the service has taken it already. Returns the response, or instead of it:
 * - "taken": the service had taken an earlier, equal request.
 * - "otherTaken": it had taken an earlier request, but the donor may want this one as well, because
 *   the order has changed, an hour has passed, or only the thanks were missing. The next call sends it.
 * - "unclear": the response was lost, or it can't be found out now what happened to the earlier one.
 * - an `EqualRecord`: the earlier request may have been taken. Only the donor can tell, and the next
 *   call sends this one.
 */
export async function sendOnce<Item extends Listed>(
  request: OnceRequest<Item>,
): Promise<ServiceResponse | 'taken' | 'otherTaken' | 'unclear' | EqualRecord> {
  const key = keyFor(request.scope);
  const order: Order = { content: digestOf(request.content)!, details: digestOf(request.details) };
  const stored = await readSentRequest(key);
  const sent = stored && !isKnown(stored, request) ? stored : undefined;
  const result = sent && (await checkSentRequest(sent, order, request));
  if (result) return result;

  const earlierIds = sent ? sent.earlierIds : await listIds(request.list);
  if (!request.isOpen()) return 'unclear';
  const id = String(Math.random());
  const isNext = await withLock(async () => {
    const latest = await readSentRequest(key);
    if (latest?.id !== stored?.id) return false;
    const sentAt = sent?.sentAt ?? Date.now();
    const orders = [...(sent?.orders ?? []), order];
    await saveRequest(key, { id, sentAt, lastSentAt: Date.now(), earlierIds, orders });
    return true;
  });
  if (!isNext) return sendOnce(request); // another browser tab has sent a request meanwhile

  const change = (changes?: Partial<SentRequest>) =>
    changeRequest(key, stored => stored.id === id, changes);
  const response = await sendAndNote(request.send, () => change({ lastSentAt: Date.now() }));
  if (isUnclearResponse(response)) return 'unclear';
  if (isFailure(response)) await change({ hasFailed: true });
  else if (response.ok === false) await change();
  else if (!request.hasNextStep) {
    confirmedAt.set(response.body.id, Date.now());
    await change({ isGiven: true, orders: [order] });
  }
  return response;
}

interface LastRequest {
  scope: Scope;
  /** `isFirst` is false if the service may have made an earlier change, although it didn't say so. */
  send(isFirst: boolean): Promise<ServiceResponse>;
  /** Called while it waits, which takes half a minute. */
  onWait(): void;
}

const isBusy = ({ hasFailed, lastSentAt }: SentRequest) =>
  !hasFailed && Math.abs(Date.now() - lastSentAt) < settledMs;

/**
 * Sends a change of a record. If an earlier change had no response, the service could still make it after
 * this one. Then this waits until that can't happen any more, and returns undefined: send it once more. It
 * doesn't wait first, because the donor may leave the page.
 */
export async function sendLast({ scope, send, onWait }: LastRequest) {
  const key = keyFor(scope);
  const earlier = await readSentRequest(key);
  const mustRepeat = earlier && isBusy(earlier);
  const id = String(Math.random());
  const change = (changes?: Partial<SentRequest>) =>
    changeRequest(key, stored => stored.id === id, changes);

  await saveRequest(key, { id, sentAt: Date.now(), lastSentAt: Date.now(), orders: [] });
  const response = await sendAndNote(
    () => send(!earlier),
    // also if a later change is stored now: it must be repeated after this one
    () => changeRequest(key, () => true, { lastSentAt: Date.now(), hasFailed: false }),
  );
  if (isLost(response)) return response;
  if (isFailure(response)) await change({ hasFailed: !mustRepeat });
  else if (response.ok === false) await change(earlier);
  else if (!mustRepeat) await change();
  if (response.ok === false || !mustRepeat) return response;

  for (;;) {
    onWait();
    await wait(pollMs);
    const latest = await readSentRequest(key);
    if (latest?.id !== id) return response; // the donor has sent another change since
    if (!isBusy(latest)) return undefined;
  }
}

import { getStoredItem, removeStoredItem } from '~/kit/storage';
import { writeItem } from '~/kit/storage/plainStore';
import type { StoredKey } from '~/kit/storage/storedKeys';
import { wait } from '~/kit/utilities/wait';
import { within } from '~/kit/utilities/within';
import { digestOf } from '~/service/CacheService';
import { isLost, type ServiceResponse } from '~/service/ServiceResponse';

/**
 * If the response to a gift or a pledge is lost, nobody knows whether the service has taken it. Sending
 * it again could charge the donor twice, so the next attempt first looks for it in the donor's records.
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
  sentAt: number;
  /** When the last of the orders was sent, or its response was lost. */
  lastSentAt: number;
  /** The donor's records before this one. Absent if the list could not be loaded. */
  earlierIds?: string[];
  /** More than one if the donor has changed the order and sent it again. */
  orders: Order[];
  /** The service has failed with the last one, so it isn't busy with it any more. */
  hasFailed?: boolean;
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
  /**
   * Remembers the request after a success, until `forgetRequest`. If the donor reloads the page before
   * the last step, it isn't sent again.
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

/** The next request of this scope is then a further one. */
export async function forgetRequest(scope: Scope) {
  const key = keyFor(scope);
  unstored.delete(key);
  await removeStoredItem(key);
}

export const hourMs = 3_600_000;

/** After a day, an equal request is more likely a new one. */
const isRecent = ({ sentAt }: SentRequest) => Date.now() - sentAt < 24 * hourMs;

async function readSentRequest(key: StoredKey): Promise<SentRequest | undefined> {
  const text = unstored.get(key) ?? (await getStoredItem(key));
  const request: SentRequest | undefined = text ? JSON.parse(text) : undefined;
  return request && isRecent(request) ? request : undefined;
}

/** Records of requests that have had a response. None of them can be the lost request. */
const confirmedIds = new Set<string>();

/** Whether a record was there before the request. Without a date it counts as new. */
function isEarlier({ id, created_at }: Listed, { earlierIds, sentAt }: SentRequest) {
  if (confirmedIds.has(id)) return true;
  if (earlierIds) return earlierIds.includes(id);
  // an hour earlier, because the device's clock can be wrong
  return Boolean(created_at) && new Date(created_at!).getTime() <= sentAt - hourMs;
}

/** How long a first attempt waits for the list. Later attempts need it. */
const timeoutMs = 3000;

const listIds = async (list: () => Promise<Listed[] | undefined>) =>
  (await within(timeoutMs, list()))?.map(({ id }) => id);

/**
 * A slow service can take a request long after the response was lost, or after the donor has reloaded
 * the page. Before this time, a request that isn't listed may still be taken.
 */
const settledMs = 30_000;

const pollMs = 2000;

/** Returns the new records that are equal to an order, or undefined if the list can't be loaded. */
async function findTaken<Item extends Listed>(
  sent: SentRequest,
  { list, contentOf, onWait }: OnceRequest<Item>,
) {
  // the device's clock may have been set back
  const settledAt = Math.min(sent.lastSentAt, Date.now()) + settledMs;
  for (;;) {
    const isSettled = sent.hasFailed || Date.now() >= settledAt;
    const taken = (await list())
      ?.filter(item => !isEarlier(item, sent))
      .map(item => ({ created_at: item.created_at, content: digestOf(contentOf(item)) }))
      .filter(({ content }) => sent.orders.some(order => order.content === content));
    if (!taken || taken.length || isSettled) return taken;
    onWait();
    await wait(pollMs);
  }
}

/** Finds out what happened to an earlier request. Returns undefined if the service has not taken it. */
async function checkSentRequest<Item extends Listed>(
  sent: SentRequest,
  { content, details }: Order,
  request: OnceRequest<Item>,
) {
  const { scope, hasNextStep } = request;
  const taken = await findTaken(sent, request);
  if (!taken) return 'unclear';
  await request.onFoundOut?.();
  if (taken.length === 0) return undefined;
  const [{ created_at: equalFrom }] = taken;
  if (!sent.earlierIds && !hasNextStep && equalFrom) {
    await forgetRequest(scope);
    return { equalFrom };
  }
  const isEqual =
    taken.some(record => record.content === content) &&
    sent.orders.some(order => order.content === content && order.details === details);
  // after an hour, people more likely want a further gift than try again
  const isRetry = hasNextStep || Date.now() - sent.lastSentAt < hourMs;
  const isTaken = isEqual && isRetry;
  if (!isTaken || !hasNextStep) await forgetRequest(scope);
  return isTaken ? 'taken' : 'otherTaken';
}

/**
 * Sends a request, unless the service has taken it already. Returns the response, or instead of it:
 * - "taken": the service had taken an earlier, equal request.
 * - "otherTaken": it had taken an earlier request, but the donor may want this one as well, because
 *   the order has changed or an hour has passed. The next call sends it.
 * - "unclear": the response was lost, or it can't be found out now what happened to the earlier one.
 * - an `EqualRecord`: the earlier request may have been taken. Only the donor can tell, and the next
 *   call sends this one.
 */
export async function sendOnce<Item extends Listed>(
  request: OnceRequest<Item>,
): Promise<ServiceResponse | 'taken' | 'otherTaken' | 'unclear' | EqualRecord> {
  const key = keyFor(request.scope);
  const order: Order = { content: digestOf(request.content)!, details: digestOf(request.details) };
  const sent = await readSentRequest(key);
  const result = sent && (await checkSentRequest(sent, order, request));
  if (result) return result;

  const earlierIds = sent ? sent.earlierIds : await listIds(request.list);
  if (!request.isOpen()) return 'unclear';
  const latest = await readSentRequest(key);
  // another browser tab has sent a request meanwhile
  if (latest && latest.lastSentAt !== sent?.lastSentAt) return sendOnce(request);

  const sentAt = sent?.sentAt ?? Date.now();
  const orders = [...(sent?.orders ?? []), order];
  const save = (hasFailed?: boolean) =>
    saveRequest(key, { sentAt, lastSentAt: Date.now(), earlierIds, orders, hasFailed });
  await save();
  const response = await request.send();
  if (isUnclearResponse(response)) {
    await save(); // the service may still be busy with the request
    return 'unclear';
  }
  if (isFailure(response)) {
    await save(true);
    return response;
  }
  const isRefused = response.ok === false;
  if (isRefused || !request.hasNextStep) await forgetRequest(request.scope);
  if (!isRefused && !request.hasNextStep) confirmedIds.add(response.body.id);
  return response;
}

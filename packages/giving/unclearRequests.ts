import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import { within } from '~/kit/utilities/within';
import type { ServiceResponse } from '~/service/ServiceResponse';

/**
 * If the response to a gift or a pledge is lost, nobody knows whether the service has taken it. Sending
 * it again could charge the donor twice, so the next attempt first looks for it in the donor's records.
 */

interface Listed {
  id: string;
  created_at?: string;
}

/** What was sent, before its response. The next page reads this if the donor reloads. */
interface SentRequest {
  sentAt: number;
  /** The donor's records before this one. Absent if the list could not be loaded. */
  earlierIds?: string[];
  /** More than one if the donor has changed the order and sent it again. */
  orders: Order[];
}

interface Order {
  /** The part that the service's record contains too, such as the amounts. */
  content: string;
  /** Everything else that matters to the donor, such as the payment method. */
  details?: string;
}

type Kind = 'once' | 'recurring' | 'pledge';

interface Search<Item extends Listed> extends Order {
  kind: Kind;
  /** Loads the donor's records of this kind. Returns undefined if that fails. */
  list(): Promise<Item[] | undefined>;
  /** Returns the `content` of a record. */
  contentOf(item: Item): string;
}

/** With these statuses the service may still have taken the request. */
const unclearStatuses = [0, 502, 504];

export const isUnclearResponse = ({ ok, status, body }: ServiceResponse) =>
  ok === false ? unclearStatuses.includes(status ?? 0) : !body?.id;

const keyFor = (kind: Kind) => `unclear_gift_${kind}` as const;

const hourMs = 3_600_000;

/** After a day, an equal request is more likely a new one. */
const isRecent = ({ sentAt }: SentRequest) => Date.now() - sentAt < 24 * hourMs;

async function readSentRequest(kind: Kind): Promise<SentRequest | undefined> {
  const text = await getStoredItem(keyFor(kind));
  const request: SentRequest | undefined = text ? JSON.parse(text) : undefined;
  return request && isRecent(request) ? request : undefined;
}

/** Whether a record was there before the request. Without a date it counts as new. */
const isEarlier = ({ id, created_at }: Listed, { earlierIds, sentAt }: SentRequest) =>
  earlierIds
    ? earlierIds.includes(id)
    : // an hour earlier, because the device's clock can be wrong
      Boolean(created_at) && new Date(created_at!).getTime() <= sentAt - hourMs;

/** How long a first attempt waits for the list. Later attempts need it. */
const timeoutMs = 3000;

/**
 * Call this before a request is sent. Don't send it after one of these results:
 * - "taken": the service has already taken it.
 * - "changed": the service has taken it as it was before the donor changed the order.
 * - "unknown": this can't be found out now.
 *
 * After "retry" send it, although an earlier response was lost.
 */
export async function prepareRequest<Item extends Listed>({
  kind,
  list,
  contentOf,
  content,
  details,
}: Search<Item>) {
  const order: Order = { content, details };
  const sent = await readSentRequest(kind);
  const loading = list();
  const items = await (sent ? loading : within(timeoutMs, loading));
  if (sent) {
    if (!items) return 'unknown';
    const newContents = items.filter(item => !isEarlier(item, sent)).map(contentOf);
    const taken = sent.orders.filter(each => newContents.includes(each.content));
    if (taken.some(each => each.content === content && each.details === details)) return 'taken';
    if (taken.length) return 'changed';
    await save(kind, { ...sent, orders: [...sent.orders, order] });
    return 'retry';
  }
  const earlierIds = items?.map(({ id }) => id);
  await save(kind, { sentAt: Date.now(), earlierIds, orders: [order] });
  return 'first';
}

const save = (kind: Kind, request: SentRequest) =>
  setStoredItem(keyFor(kind), JSON.stringify(request));

/** Call this once it is known that no request was lost. */
export const forgetRequest = (kind: Kind) => removeStoredItem(keyFor(kind));

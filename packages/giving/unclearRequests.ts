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
}

type Kind = 'once' | 'recurring' | 'pledge';

interface Search<Item extends Listed> {
  kind: Kind;
  /** Loads the donor's records of this kind. Returns undefined if that fails. */
  list(): Promise<Item[] | undefined>;
  /** Whether a record has the content of the request. */
  isSame(item: Item): boolean;
}

/** After these the service may still have taken the request. */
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
 * Call this before a request is sent. "taken": the service has already taken it. "unknown": this can't
 * be found out now. In both cases don't send it. "retry": send it, although an earlier response was
 * lost.
 */
export async function prepareRequest<Item extends Listed>({ kind, list, isSame }: Search<Item>) {
  const sent = await readSentRequest(kind);
  const loading = list();
  const items = await (sent ? loading : within(timeoutMs, loading));
  if (sent) {
    if (!items) return 'unknown';
    return items.some(item => isSame(item) && !isEarlier(item, sent)) ? 'taken' : 'retry';
  }
  const request: SentRequest = { sentAt: Date.now(), earlierIds: items?.map(({ id }) => id) };
  await setStoredItem(keyFor(kind), JSON.stringify(request));
  return 'first';
}

/** Call this once it is known that no request was lost. */
export const forgetRequest = (kind: Kind) => removeStoredItem(keyFor(kind));

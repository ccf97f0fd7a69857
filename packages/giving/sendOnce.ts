import { wait } from '~/kit/utilities/wait';
import { within } from '~/kit/utilities/within';
import { digestOf } from '~/service/CacheService';
import type { ServiceResponse } from '~/service/ServiceResponse';

import {
  finishRequest,
  forgetRequest,
  hasServiceFailed,
  hourMs,
  isTaken,
  isUnclearResponse,
  noteState,
  type Order,
  pollMs,
  readRequest,
  type Scope,
  sendAndNote,
  type SentRequest,
  settledMs,
  startRequest,
} from './sentRequests';

interface Listed {
  id: string;
  created_at?: string;
}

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

/** Whether the donor knew before this press what has become of the stored request. */
const isKnown = ({ id, state, at }: SentRequest, { asked, pressedAt }: OnceRequest<Listed>) =>
  id === asked.current ||
  // the device's clock may have been set back
  (state === 'thanked' && (at <= pressedAt || at > Date.now() + settledMs));

/** When this page learned that a record is its own, by the record's id. No later request created it. */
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

/**
 * Returns the new records that are equal to an order, or undefined if the list can't be loaded. While the
 * service may still take the request, this waits for it.
 */
async function findTaken<Item extends Listed>(
  sent: SentRequest,
  { scope, list, contentOf, onWait }: OnceRequest<Item>,
): Promise<{ content?: string; created_at?: string }[] | undefined> {
  // the device's clock may have been set back
  const getSettledAt = (at: number) => Math.min(at, Date.now()) + settledMs;
  let settledAt = getSettledAt(sent.at);
  let latest = sent;
  for (;;) {
    const isSettled = latest.state !== 'open' || Date.now() >= settledAt;
    const taken = (await list())
      ?.filter(item => !isEarlier(item, sent))
      .map(item => ({ created_at: item.created_at, content: digestOf(contentOf(item)) }))
      .filter(({ content }) => sent.orders.some(order => order.content === content));
    if (!taken || taken.length || isSettled) return taken;
    onWait();
    await wait(pollMs);

    // another browser tab may have sent it, and still wait for the response
    const stored = await readRequest(scope);
    // it was refused. What is listed from now on belongs to another request, which `sendOnce` checks next
    if (stored?.id !== sent.id) return [];
    if (isTaken(stored)) return stored.orders;
    if (stored.at !== latest.at) settledAt = getSettledAt(stored.at);
    latest = stored;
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
  /** The next press answers. Until then it stays stored: the donor may leave the page. */
  function ask<Question>(question: Question) {
    asked.current = sent.id;
    return question;
  }
  // a press from before the thanks means this one
  if (isTaken(sent)) return sent.state === 'thanked' && isOrdered ? 'taken' : ask('otherTaken');
  const taken = await findTaken(sent, request);
  if (!taken) return 'unclear';
  if (!taken.length) return undefined;

  const equalFrom = taken[0].created_at;
  const isUncertain = !sent.earlierIds && !hasNextStep && equalFrom;
  const isEqual = isOrdered && taken.some(record => record.content === content);
  // after an hour, people more likely want a further gift than try again
  const isRetry = hasNextStep || Date.now() - sent.at < hourMs;
  if (isEqual && isRetry && !isUncertain) {
    const orders = [{ content, details }];
    if (!hasNextStep) await finishRequest(scope, { id: sent.id, orders });
    return 'taken';
  }
  return ask(isUncertain ? { equalFrom } : 'otherTaken');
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
  const { scope } = request;
  const order: Order = { content: digestOf(request.content)!, details: digestOf(request.details) };
  const stored = await readRequest(scope);
  const earlier = stored && !isKnown(stored, request) ? stored : undefined;
  const answer = earlier && (await checkSentRequest(earlier, order, request));
  if (answer) return answer;

  const fields = earlier
    ? { sentAt: earlier.sentAt, earlierIds: earlier.earlierIds }
    : { earlierIds: await listIds(request.list) };
  if (!request.isOpen()) return 'unclear';
  const orders = [...(earlier?.orders ?? []), order];
  const sent = await startRequest(scope, stored, { ...fields, orders });
  if (!sent) return sendOnce(request); // another browser tab has sent a request meanwhile

  const response = await sendAndNote(request.send, () => noteState(scope, sent, { state: 'open' }));
  if (isUnclearResponse(response)) return 'unclear';
  if (hasServiceFailed(response)) await noteState(scope, sent, { state: 'failed' });
  else if (response.ok === false) await forgetRequest(scope, sent);
  else if (!request.hasNextStep) {
    confirmedAt.set(response.body.id, Date.now());
    await noteState(scope, sent, { state: 'given', orders: [order] });
  }
  return response;
}

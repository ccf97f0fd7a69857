import { getStoredItem, removeStoredItem } from '~/kit/storage';
import { listKeys, writeItem } from '~/kit/storage/plainStore';
import type { StoredKey } from '~/kit/storage/storedKeys';
import { createTabLock } from '~/kit/utilities/createTabLock';
import { digestOf } from '~/service/CacheService';
import { isLost, type ServiceResponse } from '~/service/ServiceResponse';

/**
 * The response to a gift can be lost although the service has taken it. Sending it again could then charge
 * the donor twice. So the device remembers the last request of each donor, and how far it has come:
 *
 * - "open": it is under way, or its response was lost. The next press first looks for it in the donor's
 *   records (`sendOnce.ts`). If it is there, the thanks appear. If it still isn't after half a minute, it is
 *   sent again. The gifts of guests can't be looked up, so guests are warned instead (`sendGift.ts`).
 * - "failed": the service has answered with a 500. It may still have taken it, but isn't busy with it.
 * - "given": the service has taken it, but the donor may not know this yet.
 * - "thanked": the donor has read the thanks, so an equal gift is a further one.
 *
 * After a refusal, the device forgets it.
 */
type State = 'open' | 'failed' | 'given' | 'thanked';

/** It survives a reload and a sign-out, so it contains only ids and hashes. */
export interface SentRequest {
  /** Another request, also by another browser tab, has another id. */
  id: string;
  state: State;
  /** When the state was last known. While the request is under way, this is renewed every two seconds. */
  at: number;
  /** When it was first sent. */
  sentAt: number;
  /** The donor's records before this one. Absent if the list could not be loaded. */
  earlierIds?: string[];
  /**
   * More than one if the donor has changed the order and sent it again. None if it can't be looked up,
   * as the gift of a guest.
   */
  orders: Order[];
}

export interface Order {
  /** The part that the service's record contains too, such as the amounts. */
  content: string;
  /** Everything else that matters to the donor, such as the payment method. */
  details?: string;
}

type Kind = 'gift' | 'pledge' | 'change';

/**
 * What kind of request it is, to whom and by whom, such as ["gift", the app key, the user's id]. Other
 * requests say nothing about it.
 */
export type Scope = [kind: Kind, ...of: (string | undefined)[]];

/** Whether the service is known to have taken it. */
export const isTaken = ({ state }: SentRequest) => state === 'given' || state === 'thanked';

const prefixOf = (kind: Kind) => `sent_request:${kind}:` as const;

const keyFor = ([kind, ...of]: Scope) => `${prefixOf(kind)}${digestOf(of.join())}` as const;

/** Requests that only this page knows, because the device's storage is full or blocked. */
const unstored = new Map<string, string>();

export const hourMs = 3_600_000;

/** After a day, an equal request is more likely a new one. */
const isRecent = ({ sentAt }: SentRequest) => Date.now() - sentAt < 24 * hourMs;

async function readKey(key: StoredKey): Promise<SentRequest | undefined> {
  const text = unstored.get(key) ?? (await getStoredItem(key));
  const request: SentRequest | undefined = text ? JSON.parse(text) : undefined;
  return request && isRecent(request) ? request : undefined;
}

export const readRequest = (scope: Scope) => readKey(keyFor(scope));

/** The last requests of this kind by everybody who has used the device. */
export async function readRequests(kind: Kind) {
  const keys = new Set([...(await listKeys().catch(() => [])), ...unstored.keys()]);
  const isMeant = (key: string): key is StoredKey => key.startsWith(prefixOf(kind));
  const requests = await Promise.all([...keys].filter(isMeant).map(readKey));
  return requests.filter(request => request !== undefined);
}

async function store(key: StoredKey, request: SentRequest | undefined) {
  unstored.delete(key);
  if (!request) return removeStoredItem(key);
  const text = JSON.stringify(request);
  await writeItem(key, text).catch(() => unstored.set(key, text));
}

/** All changes wait for each other, also in other browser tabs. */
const withLock = createTabLock('keld:giving');

/**
 * Stores a request that is about to be sent, in place of `before`. Returns undefined if another browser tab
 * has stored one since `before` was read.
 */
export const startRequest = (
  scope: Scope,
  before: SentRequest | undefined,
  fields?: Partial<SentRequest>,
) =>
  withLock(async () => {
    if ((await readRequest(scope))?.id !== before?.id) return undefined;
    const now = Date.now();
    const id = String(Math.random());
    const request: SentRequest = { id, state: 'open', at: now, sentAt: now, orders: [], ...fields };
    await store(keyFor(scope), request);
    return request;
  });

/** Replaces the stored request if it has one of these states, and this id, if there is one. */
const replaceRequest = (
  scope: Scope,
  { states, id }: { states: State[]; id?: string },
  getNext: (stored: SentRequest) => SentRequest | undefined,
) =>
  withLock(async () => {
    const stored = await readRequest(scope);
    if (!stored || !states.includes(stored.state) || (id && id !== stored.id)) return;
    await store(keyFor(scope), getNext(stored));
  });

type Changes = Partial<SentRequest> & Pick<SentRequest, 'state'>;

export const changeRequest = (
  scope: Scope,
  condition: { states: State[]; id?: string },
  changes: Changes,
) => replaceRequest(scope, condition, stored => ({ ...stored, at: Date.now(), ...changes }));

/**
 * Notes how far a request has come. Only while it is open: before a late response, another browser tab may
 * have found the gift and shown the thanks. If that were undone, the next equal gift would not be sent.
 */
export const noteState = (scope: Scope, { id }: SentRequest, changes: Changes) =>
  changeRequest(scope, { states: ['open'], id }, changes);

/** Forgets an open request, and stores the one from before again, if there was one. */
export const forgetRequest = (scope: Scope, { id }: SentRequest, before?: SentRequest) =>
  replaceRequest(scope, { states: ['open'], id }, () => before);

/** Call this when the service is known to have taken a request, after the last step and before the thanks. */
export const finishRequest = (scope: Scope, found?: Pick<SentRequest, 'id' | 'orders'>) =>
  changeRequest(scope, { states: ['open', 'failed'], id: found?.id }, { ...found, state: 'given' });

/** Call this when the donor has read the thanks. The next request is then a further one. */
export const endRequest = (scope: Scope) =>
  changeRequest(scope, { states: ['given'] }, { state: 'thanked' });

/** How often a request that is under way is noted, and how often other pages look. */
export const pollMs = 2000;

/** A request without an end must not lock the donor out. */
const maxSendingMs = 300_000;

/** Calls `noteOpen` again and again while the request is under way, so that other pages wait for it. */
export async function sendAndNote(
  send: () => Promise<ServiceResponse>,
  noteOpen: () => Promise<void>,
) {
  const end = Date.now() + maxSendingMs;
  const timer = setInterval(() => {
    if (Date.now() < end) void noteOpen();
  }, pollMs);
  const response = await send().finally(() => clearInterval(timer));
  if (isLost(response)) await noteOpen(); // the service may still be busy with it
  return response;
}

/**
 * A slow service can take a request long after the response was lost, or after the donor has reloaded
 * the page. Before this time, a request that isn't listed may still be taken.
 */
export const settledMs = 30_000;

/** Whether the service may have taken the request, but nobody knows. */
export const isUnclearResponse = (response: ServiceResponse) =>
  response.ok === false ? isLost(response) : !response.body?.id;

/** Whether the service has failed, perhaps only after it had taken the request. */
export const hasServiceFailed = ({ status }: ServiceResponse) => status === 500;

import { within } from '~/kit/utilities/within';

interface Prefetch {
  response: Promise<unknown>;
  /** In milliseconds since 1970. */
  sentAt: number;
  /** When the response arrived, in milliseconds since 1970. */
  endedAt: number;
}

/** Requests that were sent before a screen has asked for them, by URL or another unique name. */
const prefetches = new Map<string, Prefetch>();

/**
 * So long after a prefetch was sent, screens stop waiting for it and send their own request. A screen can
 * wait for it twice: for the stored response, then for the new one.
 */
const timeoutMs = 10_000;

/**
 * A screen that starts within this time after the response needs no new one. On a slow line its scripts
 * load for so long.
 */
const freshMs = 30_000;

/** Sends a request before the screen that needs the response is there. Returns nothing after an error. */
export function prefetch<Result>(url: string, read: () => Promise<Result>) {
  prefetches.delete(url);
  const response = read().catch(() => undefined); // the screen handles errors
  const entry: Prefetch = { response, sentAt: Date.now(), endedAt: Infinity };
  prefetches.set(url, entry);
  void response.then(() => (entry.endedAt = Date.now()));
  return response;
}

const waitFor = ({ response, sentAt }: Prefetch) =>
  within(sentAt + timeoutMs - Date.now(), response);

/** Call it before you look for a stored response, which a prefetch may be about to store. */
export async function waitForPrefetch(url: string) {
  const entry = prefetches.get(url);
  if (entry) await waitFor(entry);
}

/**
 * Returns the result of a prefetch, if there is one, in place of a new request. Only the first caller
 * gets it.
 */
export async function takePrefetched<Result>(url: string) {
  const entry = prefetches.get(url);
  if (!entry) return undefined;
  const result = await waitFor(entry);
  const isFirst = prefetches.get(url) === entry && prefetches.delete(url);
  return isFirst && Date.now() - entry.endedAt < freshMs ? (result as Result) : undefined;
}

import { within } from '~/kit/utilities/within';

interface Prefetch {
  response: Promise<unknown>;
  /** When the response arrived, in milliseconds since 1970. */
  endedAt: number;
}

/** Requests that were sent before a screen has asked for them, by URL or another unique name. */
const prefetches = new Map<string, Prefetch>();

/** After this time a screen stops waiting for the prefetch and sends its own request. */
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
  const entry: Prefetch = { response, endedAt: Infinity };
  prefetches.set(url, entry);
  void response.then(() => (entry.endedAt = Date.now()));
  return response;
}

/** Call it before you look for a stored response, which a prefetch may be about to store. */
export const waitForPrefetch = async (url: string) =>
  void (await within(timeoutMs, prefetches.get(url)?.response));

/**
 * Returns the result of a prefetch, if there is one, in place of a new request. Only the first caller
 * gets it.
 */
export async function takePrefetched<Result>(url: string) {
  const entry = prefetches.get(url);
  if (!entry) return undefined;
  const result = await within(timeoutMs, entry.response);
  const isFirst = prefetches.get(url) === entry && prefetches.delete(url);
  return isFirst && Date.now() - entry.endedAt < freshMs ? (result as Result) : undefined;
}

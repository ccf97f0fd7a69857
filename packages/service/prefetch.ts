import { within } from '~/kit/utilities/within';

/** Running requests that no screen has asked for yet, by URL. */
const running = new Map<string, Promise<unknown>>();

/** After this time a screen stops waiting for the prefetch and sends its own request. */
const timeoutMs = 10_000;

/** Sends a request before the screen that needs the response is there. `read` must store the response. */
export function prefetch(url: string, read: () => Promise<unknown>) {
  const response = read().catch(() => {}); // the screen sends the request again and handles the error
  running.set(url, response);
  void response.then(() => running.delete(url));
}

/** Call it before you look for a stored response, which a prefetch may be about to store. */
export async function waitForPrefetch(url: string) {
  if (running.has(url)) await within(timeoutMs, running.get(url));
}

import { within } from '~/kit/utilities/within';

/** Reads that have begun before the screen that needs their answers, by address. */
const begun = new Map<string, Promise<unknown>>();

/** A screen waits only this long for a read that began before it, and then asks by itself. */
const patienceMs = 10_000;

/** Begins a read before there is a screen for it. The read has to store its answer. */
export function beginRead(address: string, read: () => Promise<unknown>) {
  const answer = read().catch(() => {}); // the screen asks again, and reports it
  begun.set(address, answer);
  void answer.then(() => begun.delete(address));
}

/** Wait for this before you look for a stored answer: it may be on its way. */
export async function untilStored(address: string) {
  if (begun.has(address)) await within(patienceMs, begun.get(address));
}

import debug from 'debug';

import { useShellContext } from '../ShellContext';
import { LoadError } from './bodyOf';
import { type OwnedKey, type Owner, queryClient } from './queryClient';

const log = debug('keld:kit:loading');

/**
 * A name that no other load has, and the values that say which one it is. The loader gets these
 * values. Without a key the hook waits for one: `seriesId && ['series', seriesId]`.
 */
export type LoadKey = readonly [name: string, ...parts: unknown[]];
export type NoKey = '' | 0 | false | null | undefined;
export type PartsOf<Key extends LoadKey> = Key extends readonly [string, ...infer Parts]
  ? Parts
  : never;

export const partsOf = <Key extends LoadKey>([, ...parts]: Key) => parts as PartsOf<Key>;

/** Spread it into the service operation that a loader calls. */
export interface Read {
  /** True when only the device's copy is wanted. */
  getFromCache: boolean;
  signal: AbortSignal;
}

/** The options of both `useLoad` and `usePages`. */
export interface LoadOptions {
  /**
   * Shows the copy that the device or an earlier screen has, then what is new. Without it nothing old
   * is shown, as where people would play a sermon from the wrong place.
   */
  storedFirst?: boolean;
  /**
   * By default the last key's data stay until the new key's data come. Pass false where another key
   * is another thing, such as another sermon.
   */
  keepsLast?: boolean;
  /** True for what is read without a user's token: it stays when somebody else signs in. */
  isPublic?: boolean;
}

/** How long data stay in memory after the last screen that shows them has gone. */
export const gcTimeFor = (storedFirst = false) => (storedFirst ? 300_000 : 0);

export function useOwner(isPublic = false): Owner {
  const { app, tokens, user } = useShellContext();
  // hosts that bring their own shell data know only the user's id
  const person = isPublic ? undefined : (tokens.person ?? user?.id ?? '');
  return { appKey: app.appKey, person };
}

interface Call<Data> {
  queryKey: OwnedKey;
  signal: AbortSignal;
  storedFirst?: boolean;
  /** The form in which the query holds what the loader returns. */
  toQueryData?(data: Data): unknown;
}

/**
 * Runs a loader. With `storedFirst` it runs for the device's copy first, unless the screen has
 * something newer. Rejects with a `LoadError`.
 */
export async function callLoader<Data>(
  load: (getFromCache: boolean) => Promise<Data | undefined>,
  { queryKey, signal, storedFirst, toQueryData = data => data }: Call<Data>,
): Promise<Data> {
  if (storedFirst && queryClient.getQueryData(queryKey) === undefined) {
    const stored = await load(true).catch(error => void log('no stored copy', error));
    if (stored !== undefined && !signal.aborted)
      queryClient.setQueryData(queryKey, toQueryData(stored));
  }
  try {
    const data = signal.aborted ? undefined : await load(false);
    if (data !== undefined) return data;
  } catch (error) {
    if (!signal.aborted) log('load failed', error);
    if (error instanceof LoadError) throw error;
  }
  throw new LoadError({ status: 0, data: null });
}

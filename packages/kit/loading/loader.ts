import debug from 'debug';

import { useShellContext } from '../ShellContext';
import { clearSuspicion, isSuspect, restoreData } from './afterCrash';
import { LoadError } from './bodyOf';
import { type OwnedKey, type Owner, queryClient } from './queryClient';

const log = debug('keld:kit:loading');

/**
 * A name that no other load has, and the values on which the data depend. The loader receives these
 * values. Without a key the hook waits: `seriesId && ['series', seriesId]`.
 */
export type LoadKey = readonly [name: string, ...parts: unknown[]];
export type NoKey = '' | 0 | false | null | undefined;
export type PartsOf<Key extends LoadKey> = Key extends readonly [string, ...infer Parts]
  ? Parts
  : never;

export const partsOf = <Key extends LoadKey>([, ...parts]: Key) => parts as PartsOf<Key>;

/** Spread this into the service operation that the loader calls. */
export interface Read {
  /** True when the loader is called for the copy that is stored on the device. */
  getFromCache: boolean;
  signal: AbortSignal;
}

/** The options of both `useLoad` and `usePages`. */
export interface LoadOptions {
  /**
   * Shows the stored copy, or the data of an earlier screen, until new data arrive. Don't set it
   * where old data do harm, such as an old playback position.
   */
  storedFirst?: boolean;
  /**
   * By default the old data stay on the screen while a new key loads. Pass false where that would
   * be wrong, as when the key names another sermon.
   */
  keepsLast?: boolean;
  /** True if the data don't depend on the user: they stay when another user signs in. */
  isPublic?: boolean;
}

/** How long data stay in memory after the last screen that uses them has closed. */
export const gcTimeFor = (storedFirst = false) => (storedFirst ? 300_000 : 0);

export function useOwner(isPublic = false): Owner {
  const { app, tokens, user } = useShellContext();
  // web pages that pass their own shell data know no `person`, and the user's id only after the token
  const person = isPublic ? undefined : (tokens.person ?? (user?.id || tokens.user || ''));
  return { appKey: app.appKey, person };
}

interface Call<Data> {
  queryKey: OwnedKey;
  signal: AbortSignal;
  storedFirst?: boolean;
  /** Converts the loader's result to the format in which the query stores it. */
  toQueryData?(data: Data): unknown;
}

/**
 * Runs a loader. With `storedFirst` it first runs for the stored copy, unless there are newer data. If
 * these may have crashed a screen, the stored copy is only used when the service fails. Rejects with a
 * `LoadError`.
 */
export async function callLoader<Data>(
  load: (getFromCache: boolean) => Promise<Data | undefined>,
  { queryKey, signal, storedFirst, toQueryData = data => data }: Call<Data>,
): Promise<Data> {
  async function showStored() {
    if (!storedFirst || queryClient.getQueryData(queryKey) !== undefined) return;
    if (restoreData(queryKey)) return;
    const stored = await load(true).catch(error => void log('no stored copy', error));
    if (stored !== undefined && !signal.aborted)
      queryClient.setQueryData(queryKey, toQueryData(stored));
  }

  const serviceFirst = isSuspect(queryKey);
  if (!serviceFirst) await showStored();
  let failure = new LoadError({ status: 0, data: null });
  try {
    const data = signal.aborted ? undefined : await load(false);
    if (data !== undefined) {
      if (serviceFirst) clearSuspicion(queryKey);
      return data;
    }
  } catch (error) {
    if (!signal.aborted) log('load failed', error);
    if (error instanceof LoadError) failure = error;
  }
  if (serviceFirst && !signal.aborted) await showStored();
  throw failure;
}

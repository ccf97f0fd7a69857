import debug from 'debug';
import { useEffect, useEffectEvent, useState } from 'react';
import isEqual from 'react-fast-compare';

import { useShellContext } from '../ShellContext';
import { handleHttpErrorResponse, type ServiceError } from '../utilities/errorBodies';

const log = debug('umo:kit:hooks:useLoad');

/** As the verbs of the service layer answer. */
interface Answer {
  /** False when it failed. */
  ok?: boolean;
  status?: number;
  body?: any;
  errorBody?: unknown;
}

/** Options to pass on to the service. */
interface Read {
  getFromCache: boolean;
  signal: AbortSignal;
}

interface Options {
  /** Shows at once what the last visit left in the response cache, and then what is new. */
  storedFirst?: boolean;
  /** False where another address is another thing, such as another sermon: the last one goes at once. */
  keepsLast?: boolean;
  /** True for what is read without a token: it is everybody's, so it stays when another user comes. */
  isPublic?: boolean;
}

export type Load<Data> = {
  /** A load is under way, whether or not there is something to show meanwhile. */
  isLoading: boolean;
  reload(): void;
} & (
  | { status: 'loading'; data?: undefined; failure?: undefined }
  | { status: 'failed'; data?: undefined; failure: ServiceError }
  /** There is an answer, even if it is an empty one. `failure` tells that it could not be renewed. */
  | { status: 'ready'; data: Data; failure?: ServiceError }
);

/** What is known to one user of one app, or of one thing in it. */
interface Known {
  owner: string;
  answer?: Answer;
  /** Where the answer came from. */
  address?: string;
  /** Why the last load brought no answer. */
  failure?: ServiceError;
  /** The last load that came to its end. */
  ended?: string;
}

/**
 * Loads what is at an address, and again when the address, the user or the app changes. Only the
 * newest load counts. What is shown stays until something newer comes, also when a load fails, but
 * another user or app never sees it.
 *
 *     const list = useLoad(listId, read => FeedsService.getList({ listId, ...read }), {
 *       storedFirst: true,
 *     });
 *
 * Without an address it waits for one.
 */
export function useLoad<Loaded extends Answer>(
  address: string | null | undefined,
  load: (read: Read) => Promise<Loaded>,
  { storedFirst = false, keepsLast = true, isPublic = false }: Options = {},
): Load<Exclude<Loaded['body'], undefined>> {
  const { user, app } = useShellContext();
  const reader = isPublic ? '' : (user?.id ?? '');
  const owner = `${reader} ${app.appKey} ${keepsLast ? '' : address}`;
  const [turn, setTurn] = useState(0);
  const current = `${turn} ${owner} ${address}`;

  const [latest, setLatest] = useState<Known>({ owner });
  const known: Known = latest.owner === owner ? latest : { owner };

  const newestLoad = useEffectEvent(load);
  const isShown = useEffectEvent(() => known.address === address);

  useEffect(() => {
    if (!address) return;
    const leaving = new AbortController();
    const { signal } = leaving;

    async function ask(getFromCache: boolean): Promise<Answer> {
      try {
        return await newestLoad({ getFromCache, signal });
      } catch (error) {
        log(address, error);
        return { ok: false };
      }
    }

    const learn = (news: Partial<Known>) => {
      if (signal.aborted) return;
      setLatest(latest => {
        const before = latest.owner === owner ? latest : undefined;
        // what is shown needs no new drawing for an answer that says the same
        const isSame = before?.answer && isEqual(before.answer.body, news.answer?.body);
        return { ...before, owner, ...news, ...(isSame && { answer: before.answer }) };
      });
    };

    async function run() {
      if (storedFirst && !isShown()) {
        const answer = await ask(true);
        if (answer.ok !== false && answer.body !== undefined) learn({ answer, address: address! });
        if (signal.aborted) return;
      }
      const answer = await ask(false);
      const news =
        answer.ok === false
          ? { failure: handleHttpErrorResponse(answer) }
          : { failure: undefined, answer, address: address! };
      learn({ ...news, ended: current });
    }
    void run();
    return () => leaving.abort();
  }, [address, owner, current, storedFirst]);

  const hasEnded = known.ended === current;
  const failure = hasEnded ? known.failure : undefined;
  const common = {
    isLoading: Boolean(address) && !hasEnded,
    reload: () => setTurn(turn => turn + 1),
  };
  if (known.answer) return { ...common, status: 'ready', data: known.answer.body, failure };
  if (failure) return { ...common, status: 'failed', failure };
  return { ...common, status: 'loading' };
}

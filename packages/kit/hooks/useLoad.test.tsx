/*
 * Checks what `useLoad` shows while requests start, succeed, fail and overtake each other. `start`
 * renders the hook with a loader that never answers by itself: each call adds an entry to `asked`,
 * in the order of the requests, and the test answers it when it likes. `seen` then sums up the
 * result as status, data, failure message and whether a load is under way. The user and the app
 * come from `reader` through the shell context.
 */
import type { ReactNode } from 'react';

import { act, renderHook } from '#test';

import { ShellContextProvider } from '../ShellContext';
import { defaultShellData } from '../ShellData';
import { useLoad } from './useLoad';

type Answer = { ok?: boolean; body?: string; errorBody?: unknown };

/** Requests under way, which the test answers in any order. */
let asked: {
  /**
   * Such as "stored a" for a read from the cache and "a" for one from the service.
   */
  what: string;
  signal: AbortSignal;
  /**
   * Also takes a rejected promise: resolving with it makes the request fail.
   */
  answer(answer: Answer | Promise<never>): Promise<void>;
}[];
/**
 * `AsReader` reads this while it renders, so a change counts from the next `open`, even one with
 * the same address.
 */
let reader: { userId: string; appKey: string };

beforeEach(() => {
  asked = [];
  reader = { userId: 'ann', appKey: 'GRACE' };
});

const AsReader = ({ children }: { children: ReactNode }) => (
  <ShellContextProvider
    shellData={{
      ...defaultShellData,
      user: { ...defaultShellData.user, id: reader.userId },
      app: { ...defaultShellData.app, appKey: reader.appKey },
    }}>
    {children}
  </ShellContextProvider>
);

async function start(first: string | undefined, options = {}) {
  const { result, rerender } = await renderHook(
    ({ address }: { address?: string }) =>
      useLoad(
        address,
        ({ getFromCache, signal }) =>
          new Promise<Answer>(resolve =>
            asked.push({
              what: getFromCache ? `stored ${address}` : `${address}`,
              signal,
              answer: answer => act(async () => resolve(answer)),
            }),
          ),
        options,
      ),
    { initialProps: { address: first }, wrapper: AsReader },
  );
  const seen = () => {
    const { status, data, failure, isLoading } = result.current;
    return [status, data, failure?.message, isLoading ? 'loading' : 'done'];
  };
  return {
    seen,
    open: async (address: string) => void (await rerender({ address })),
    reload: () => act(async () => result.current.reload()),
  };
}

const refusal = { ok: false, errorBody: { errors: [{ detail: 'Closed on Mondays.' }] } };

test('loading, failed and empty are three things', async () => {
  const { seen, reload } = await start('a');
  expect(seen()).toEqual(['loading', undefined, undefined, 'loading']);
  await asked[0].answer(refusal);
  expect(seen()).toEqual(['failed', undefined, 'Closed on Mondays.', 'done']);
  await reload();
  // A reload begins a new turn, and a failure is shown only for the turn that it ended.
  expect(seen()).toEqual(['loading', undefined, undefined, 'loading']);
  await asked[1].answer({ body: '' });
  expect(seen()).toEqual(['ready', '', undefined, 'done']);
});

test('of two answers out of order the newer one stays', async () => {
  const { seen, open } = await start('a');
  await open('b');
  expect(asked.map(({ signal }) => signal.aborted)).toEqual([true, false]);
  await asked[1].answer({ body: 'B' });
  // The signal of "a" is aborted by now, so its late answer is dropped.
  await asked[0].answer({ body: 'A' });
  expect(seen()).toEqual(['ready', 'B', undefined, 'done']);
});

test('the old page stays until the new one comes, also when that fails', async () => {
  const { seen, open } = await start('a');
  await asked[0].answer({ body: 'A' });
  await open('b');
  expect(seen()).toEqual(['ready', 'A', undefined, 'loading']);
  await asked[1].answer(refusal);
  // The failure is added to what was known, so the data and the status stay.
  expect(seen()).toEqual(['ready', 'A', 'Closed on Mondays.', 'done']);
});

test('where another address is another thing, the last one goes at once', async () => {
  const { seen, open } = await start('a', { keepsLast: false });
  await asked[0].answer({ body: 'A' });
  await open('b');
  // With this option the address is part of the owner, so what is known from "a" doesn't count for
  // "b".
  expect(seen()).toEqual(['loading', undefined, undefined, 'loading']);
  await asked[1].answer({ body: 'B' });
  expect(seen()).toEqual(['ready', 'B', undefined, 'done']);
});

test('what is for everybody stays when another user comes', async () => {
  const { seen, open } = await start('a', { isPublic: true });
  await asked[0].answer({ body: 'A' });
  reader.userId = 'ben';
  await open('a');
  // The owner leaves out the user here, so the effect doesn't run again and no second request
  // starts.
  expect(seen()).toEqual(['ready', 'A', undefined, 'done']);
});

test.each([{ userId: 'ben' }, { appKey: 'HOPE' }])(
  '%j never shows what the last one saw',
  async other => {
    const { seen, open } = await start('a');
    await asked[0].answer({ body: 'Ann' });
    Object.assign(reader, other);
    await open('a');
    expect(seen()).toEqual(['loading', undefined, undefined, 'loading']);
    await asked[1].answer(Promise.reject(new Error('offline')));
    // A request that throws counts as `{ ok: false }`, which brings no message, so only the status
    // tells of the failure.
    expect(seen()).toEqual(['failed', undefined, undefined, 'done']);
  },
);

test('what was stored shows first, and only where nothing newer is shown', async () => {
  const { seen, open, reload } = await start('a', { storedFirst: true });
  await asked[0].answer({ ok: true, body: 'old A' });
  expect(seen()).toEqual(['ready', 'old A', undefined, 'loading']);
  await asked[1].answer({ ok: true, body: 'A' });
  await reload();
  // "a" is already shown, so the reload skips the stored read: the third request goes straight to
  // the service.
  await asked[2].answer({ ok: true, body: 'A2' });
  expect(seen()).toEqual(['ready', 'A2', undefined, 'done']);

  await open('b');
  // A stored answer without a body counts as nothing stored, so "A2" stays while the fifth request
  // runs.
  await asked[3].answer({ ok: true });
  expect(seen()).toEqual(['ready', 'A2', undefined, 'loading']);
  expect(asked.map(({ what }) => what)).toEqual(['stored a', 'a', 'a', 'stored b', 'b']);
});

test('without an address it waits for one', async () => {
  const { seen, open } = await start(undefined);
  // There is no answer yet, hence the status, but no request is under way either.
  expect(seen()).toEqual(['loading', undefined, undefined, 'done']);
  await open('a');
  expect(asked).toHaveLength(1);
});

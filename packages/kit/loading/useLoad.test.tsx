/*
 * Tests `useLoad` with a loader that is answered by hand. `start` mounts the hook, each run of its
 * loader adds an entry to `calls`, and the entry's `respond` settles that run inside `act`, so a
 * test decides the order and the outcome of responses. `seen` reduces the hook's result to one
 * array for comparison. The shell data come from `current`, which is read on rendering: after
 * changing it, call `open` to let the hook see the change. The last test mounts components
 * instead, because it is about sharing.
 */
import { type ReactNode, useState } from 'react';
import { Text } from 'react-native';

import { act, press, renderHook, screen, show } from '#test';

import { ShellContextProvider } from '../ShellContext';
import { defaultShellData } from '../ShellData';
import { bodyOf } from './bodyOf';
import { forgetPersonalLoads, invalidate } from './invalidate';
import { useLoad } from './useLoad';

interface FakeResponse {
  ok?: boolean;
  status?: number;
  body?: string;
  errorBody?: unknown;
  isFromNetwork?: boolean;
}

/** The calls of the loader, oldest first. A test responds to them in any order. */
let calls: {
  /**
   * The id alone for a call to the service, or for example "stored a" for the call that reads the
   * stored copy.
   */
  what: string;
  signal: AbortSignal;
  /**
   * A rejected promise makes the loader throw something other than a `LoadError`, as a lost
   * connection would.
   */
  respond(response: FakeResponse | Promise<never>): Promise<void>;
}[];
/** The signed-in user and the app that is open. */
let current: { id?: string; appKey: string; person?: number; token?: string };

beforeEach(() => {
  calls = [];
  current = { id: 'ann', appKey: 'GRACE' };
});
afterEach(() => jest.useRealTimers());

/**
 * Without an id there is no user at all, so that `useOwner` falls back to the user token. A
 * `person` takes precedence over both.
 */
const WithUser = ({ children }: { children: ReactNode }) => {
  const { user, app, tokens } = defaultShellData;
  const { id, appKey, person, token } = current;
  return (
    <ShellContextProvider
      shellData={{
        ...defaultShellData,
        user: id ? { ...user, id } : undefined,
        app: { ...app, appKey },
        tokens: { ...tokens, person, user: token },
      }}>
      {children}
    </ShellContextProvider>
  );
};

async function start(first: string | undefined, options = {}) {
  const { result, rerender, unmount } = await renderHook(
    ({ id }: { id?: string }) =>
      useLoad(
        id && ['letter', id],
        async ({ getFromCache, signal }, id) => {
          const response = await new Promise<FakeResponse>(resolve =>
            calls.push({
              what: getFromCache ? `stored ${id}` : id,
              signal,
              respond: response => act(async () => resolve(response)),
            }),
          );
          // Only `ok: false` throws here, so a response without `ok` is a success. One without a
          // body gives undefined, which `callLoader` treats as no data.
          return bodyOf(response);
        },
        options,
      ),
    { initialProps: { id: first }, wrapper: WithUser },
  );
  const seen = () => {
    const { status, data, failure, isLoading } = result.current;
    // A refusal shows up as its message, and a failure without a message as its status, such as 0
    // after a plain `Error`.
    return [status, data, failure && (failure.message ?? failure.status), isLoading];
  };
  return {
    seen,
    isPrevious: () => result.current.isPrevious,
    // Opening the same id again still renders `WithUser`, which passes on a changed `current`.
    open: async (id: string) => void (await rerender({ id })),
    reload: () => act(async () => result.current.reload()),
    leave: unmount,
  };
}

const refusal = { ok: false, errorBody: { errors: [{ detail: 'Closed on Mondays.' }] } };

test('tells loading, failed and empty apart, and keeps a failure until the next success', async () => {
  const { seen, reload } = await start('a');
  expect(seen()).toEqual(['loading', undefined, undefined, true]);
  await calls[0].respond(refusal);
  expect(seen()).toEqual(['failed', undefined, 'Closed on Mondays.', false]);
  await reload();
  expect(seen()).toEqual(['failed', undefined, 'Closed on Mondays.', true]);
  // An empty string is data: `callLoader` only takes undefined for a missing result.
  await calls[1].respond({ body: '' });
  expect(seen()).toEqual(['ready', '', undefined, false]);
});

test('keeps the newer of two responses that arrive out of order', async () => {
  const { seen, open } = await start('a');
  await open('b');
  // Nothing uses the first query once the key has changed, and its loader has taken the signal, so
  // the library aborts it.
  expect(calls.map(({ signal }) => signal.aborted)).toEqual([true, false]);
  await calls[1].respond({ body: 'B' });
  await calls[0].respond({ body: 'A' });
  expect(seen()).toEqual(['ready', 'B', undefined, false]);
});

test('reload() restarts a load that is still running', async () => {
  const { seen, reload } = await start('a');
  await reload();
  // While there are no data yet, the library's own refetch would join the running call. The
  // aborted signal proves that a new one replaced it.
  expect(calls.map(({ signal }) => signal.aborted)).toEqual([true, false]);
  await calls[1].respond({ body: 'A' });
  expect(seen()).toEqual(['ready', 'A', undefined, false]);
});

test('keeps the old data while a new key loads, and when that fails', async () => {
  const { seen, isPrevious, open } = await start('a');
  await calls[0].respond({ body: 'A' });
  expect(isPrevious()).toBe(false);
  await open('b');
  expect(seen()).toEqual(['ready', 'A', undefined, true]);
  await calls[1].respond(refusal);
  // The data belong to "a" and the failure to "b". A screen gets both, and `isPrevious` tells it
  // that the data aren't those of the current key.
  expect(seen()).toEqual(['ready', 'A', 'Closed on Mondays.', false]);
  expect(isPrevious()).toBe(true);
  await open('a');
  expect(isPrevious()).toBe(false);
  await calls[2].respond({ body: 'A' });
  expect(seen()).toEqual(['ready', 'A', undefined, false]);
});

test('drops the old data at once with keepsLast: false', async () => {
  const { seen, open } = await start('a', { keepsLast: false });
  await calls[0].respond({ body: 'A' });
  await open('b');
  expect(seen()).toEqual(['loading', undefined, undefined, true]);
  await calls[1].respond({ body: 'B' });
  expect(seen()).toEqual(['ready', 'B', undefined, false]);
});

test('keeps public data when another user signs in', async () => {
  const { seen, open } = await start('a', { isPublic: true });
  await calls[0].respond({ body: 'A' });
  current.id = 'ben';
  await act(async () => forgetPersonalLoads());
  await open('a');
  // The owner of public data has no `person`. Signing out therefore doesn't remove them, and the
  // key is the same for Ben, so no second load starts.
  expect(seen()).toEqual(['ready', 'A', undefined, false]);
});

test.each([{ id: 'ben' }, { appKey: 'HOPE' }, { person: 2 }, { token: 'of Ben' }])(
  'drops personal data when the shell data change to %j',
  async other => {
    // These cases begin without a user id. With one, `useOwner` would ignore the token, and both
    // tokens would lead to the same key.
    if (other.person) Object.assign(current, { id: undefined, person: 1 });
    if (other.token) Object.assign(current, { id: undefined, token: 'of Ann' });
    const { seen, open } = await start('a');
    await calls[0].respond({ body: 'Ann' });
    await act(async () => forgetPersonalLoads());
    Object.assign(current, other);
    await open('a');
    // `keepsLast` is on by default, but it must not carry data over to another user or app.
    expect(seen()).toEqual(['loading', undefined, undefined, true]);
    await calls[1].respond(Promise.reject(new Error('offline')));
    expect(seen()).toEqual(['failed', undefined, 0, false]);
  },
);

test('shows the stored copy first, unless there is something newer', async () => {
  const { seen, open, reload } = await start('a', { storedFirst: true });
  await calls[0].respond({ ok: true, body: 'old A' });
  expect(seen()).toEqual(['ready', 'old A', undefined, true]);
  await calls[1].respond({ ok: true, body: 'A' });
  // Now there are data in memory, so this load skips the stored copy: the third call is "a", not
  // "stored a".
  await reload();
  await calls[2].respond({ ok: true, body: 'A2' });
  expect(seen()).toEqual(['ready', 'A2', undefined, false]);

  await open('b');
  // Nothing is stored for "b". The data of "a" stay until the service responds.
  await calls[3].respond({ ok: true });
  expect(seen()).toEqual(['ready', 'A2', undefined, true]);
  expect(calls.map(({ what }) => what)).toEqual(['stored a', 'a', 'a', 'stored b', 'b']);
});

test.each([true, false])(
  'shows the data of an earlier visit only with storedFirst: %s',
  async storedFirst => {
    const { leave } = await start('a', { storedFirst });
    if (storedFirst) await calls.shift()!.respond({ ok: true });
    await calls.shift()!.respond({ body: 'A' });
    await leave();
    // Without `storedFirst` the data are dropped by a timer of 0 ms after the last screen closes,
    // which needs real time to run. With it they stay for five minutes.
    await act(() => new Promise(resolve => setTimeout(resolve, 10)));
    const { seen } = await start('a', { storedFirst });
    expect(seen()[1]).toBe(storedFirst ? 'A' : undefined);
    // The calls of the first visit were shifted out, so this is the one to the service. With
    // `storedFirst`, the data in memory make reading the stored copy unnecessary.
    expect(calls).toHaveLength(1);
  },
);

test('sends no request when the screen closes while the stored copy is read', async () => {
  const { leave } = await start('a', { storedFirst: true });
  await leave();
  // `callLoader` checks the signal after the stored copy has arrived, and then neither keeps the
  // copy nor calls the service.
  await calls[0].respond({ ok: true, body: 'old A' });
  expect(calls).toHaveLength(1);
});

test('waits for a key, and reload() does nothing without one', async () => {
  const { seen, open, reload } = await start(undefined);
  await reload();
  // The status is "loading" because there are no data, but `isLoading` is false because nothing
  // runs without a key.
  expect(seen()).toEqual(['loading', undefined, undefined, false]);
  await open('a');
  expect(calls).toHaveLength(1);
});

test('restarts a first load that began before a write', async () => {
  const { seen } = await start('a');
  // Keys match by their first parts: "letter", "b" doesn't match the open load of "letter", "a",
  // but "letter" alone does.
  await act(async () => invalidate('letter', 'b'));
  expect(calls).toHaveLength(1);
  await act(async () => invalidate('letter'));
  expect(calls.map(({ signal }) => signal.aborted)).toEqual([true, false]);
  // This response may describe the state before the write, so it must not reach the screen.
  await calls[0].respond({ body: 'before' });
  expect(seen()).toEqual(['loading', undefined, undefined, true]);
  await calls[1].respond({ body: 'after' });
  expect(seen()).toEqual(['ready', 'after', undefined, false]);
});

test("retries after a failure and a network's own page, but not after a 404", async () => {
  jest.useFakeTimers();
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  await start('a', { retries: true });
  await calls[0].respond({ ok: false, status: 503 });
  // The retry is due 10 seconds after the failure: nothing happens after 9, and the second call
  // comes with the tenth.
  await wait(9000);
  expect(calls).toHaveLength(1);
  await wait(1000);
  expect(calls).toHaveLength(2);
  await calls[1].respond({ ok: false, status: 404, isFromNetwork: true });
  await wait(10_000);
  expect(calls).toHaveLength(3);
  await calls[2].respond({ ok: false, status: 404 });
  await wait(60_000);
  expect(calls).toHaveLength(3);
});

test('loads again at the given interval, and waits for a slow response', async () => {
  jest.useFakeTimers();
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const { seen, leave } = await start('a', { every: 5000 });
  // Four intervals pass while the first call is pending, and none of them starts another.
  await wait(20_000);
  expect(calls).toHaveLength(1);
  await calls[0].respond({ body: '1' });
  await wait(5000);
  await calls[1].respond(refusal);
  // Without `retries` a failure doesn't change the rhythm: the next call comes after `every`
  // again, and the old data stay beside the failure.
  expect(seen()).toEqual(['ready', '1', 'Closed on Mondays.', false]);
  await wait(5000);
  await calls[2].respond({ body: '3' });
  expect(seen()).toEqual(['ready', '3', undefined, false]);
  await leave();
  await wait(60_000);
  expect(calls).toHaveLength(3);
});

test('components with the same key share one load', async () => {
  let count = 0;
  const Reader = () => <Text>{useLoad(['count'], async () => ++count).data}</Text>;
  function Readers() {
    const [isLate, setLate] = useState(false);
    return (
      <>
        <Reader />
        <Reader />
        <Text onPress={() => setLate(true)}>Next</Text>
        {isLate && <Reader />}
      </>
    );
  }
  await show(<Readers />);
  expect(await screen.findAllByText('1')).toHaveLength(2);
  // There is no `maxAge`, so the data are out of date as soon as they arrive. The late reader
  // loads again, and the result 2 reaches all three.
  await act(async () => void (await press(screen.getByText('Next'))));
  expect(await screen.findAllByText('2')).toHaveLength(3);
});

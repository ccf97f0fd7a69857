import { type ReactNode, useState } from 'react';
import { Text } from 'react-native';

import { act, press, renderHook, screen, show } from '#test';

import { ShellContextProvider } from '../ShellContext';
import { defaultShellData } from '../ShellData';
import { bodyOf } from './bodyOf';
import { forgetPersonalLoads, invalidate } from './invalidate';
import { useLoad } from './useLoad';

type Answer = { ok?: boolean; status?: number; body?: string; errorBody?: unknown };

/** Loads that are running. The test answers them in any order. */
let asked: {
  what: string;
  signal: AbortSignal;
  answer(answer: Answer | Promise<never>): Promise<void>;
}[];
let reader: { id?: string; appKey: string; person?: number };

beforeEach(() => {
  asked = [];
  reader = { id: 'ann', appKey: 'GRACE' };
});
afterEach(() => jest.useRealTimers());

const AsReader = ({ children }: { children: ReactNode }) => {
  const { user, app, tokens } = defaultShellData;
  const { id, appKey, person } = reader;
  return (
    <ShellContextProvider
      shellData={{
        ...defaultShellData,
        user: id ? { ...user, id } : undefined,
        app: { ...app, appKey },
        tokens: { ...tokens, person },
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
          const answer = await new Promise<Answer>(resolve =>
            asked.push({
              what: getFromCache ? `stored ${id}` : id,
              signal,
              answer: answer => act(async () => resolve(answer)),
            }),
          );
          return bodyOf(answer);
        },
        options,
      ),
    { initialProps: { id: first }, wrapper: AsReader },
  );
  const seen = () => {
    const { status, data, failure, isLoading } = result.current;
    return [status, data, failure && (failure.message ?? failure.status), isLoading];
  };
  return {
    seen,
    isPrevious: () => result.current.isPrevious,
    open: async (id: string) => void (await rerender({ id })),
    reload: () => act(async () => result.current.reload()),
    leave: unmount,
  };
}

const refusal = { ok: false, errorBody: { errors: [{ detail: 'Closed on Mondays.' }] } };

test('loading, failed and empty are three things, and a failure stays until the next success', async () => {
  const { seen, reload } = await start('a');
  expect(seen()).toEqual(['loading', undefined, undefined, true]);
  await asked[0].answer(refusal);
  expect(seen()).toEqual(['failed', undefined, 'Closed on Mondays.', false]);
  await reload();
  expect(seen()).toEqual(['failed', undefined, 'Closed on Mondays.', true]);
  await asked[1].answer({ body: '' });
  expect(seen()).toEqual(['ready', '', undefined, false]);
});

test('of two answers out of order the newer one stays', async () => {
  const { seen, open } = await start('a');
  await open('b');
  expect(asked.map(({ signal }) => signal.aborted)).toEqual([true, false]);
  await asked[1].answer({ body: 'B' });
  await asked[0].answer({ body: 'A' });
  expect(seen()).toEqual(['ready', 'B', undefined, false]);
});

test('who loads again doesn’t wait for the load before', async () => {
  const { seen, reload } = await start('a');
  await reload();
  expect(asked.map(({ signal }) => signal.aborted)).toEqual([true, false]);
  await asked[1].answer({ body: 'A' });
  expect(seen()).toEqual(['ready', 'A', undefined, false]);
});

test('the old page stays until the new one comes, also when that fails', async () => {
  const { seen, isPrevious, open } = await start('a');
  await asked[0].answer({ body: 'A' });
  expect(isPrevious()).toBe(false);
  await open('b');
  expect(seen()).toEqual(['ready', 'A', undefined, true]);
  await asked[1].answer(refusal);
  expect(seen()).toEqual(['ready', 'A', 'Closed on Mondays.', false]);
  expect(isPrevious()).toBe(true);
  await open('a');
  expect(isPrevious()).toBe(false);
  await asked[2].answer({ body: 'A' });
  expect(seen()).toEqual(['ready', 'A', undefined, false]);
});

test('where another key is another thing, the last one goes at once', async () => {
  const { seen, open } = await start('a', { keepsLast: false });
  await asked[0].answer({ body: 'A' });
  await open('b');
  expect(seen()).toEqual(['loading', undefined, undefined, true]);
  await asked[1].answer({ body: 'B' });
  expect(seen()).toEqual(['ready', 'B', undefined, false]);
});

test('public data stay when another person comes', async () => {
  const { seen, open } = await start('a', { isPublic: true });
  await asked[0].answer({ body: 'A' });
  reader.id = 'ben';
  await act(async () => forgetPersonalLoads());
  await open('a');
  expect(seen()).toEqual(['ready', 'A', undefined, false]);
});

test.each([{ id: 'ben' }, { appKey: 'HOPE' }, { person: 2 }])(
  '%j never sees what the last one saw',
  async other => {
    if (other.person) Object.assign(reader, { id: undefined, person: 1 });
    const { seen, open } = await start('a');
    await asked[0].answer({ body: 'Ann' });
    await act(async () => forgetPersonalLoads());
    Object.assign(reader, other);
    await open('a');
    expect(seen()).toEqual(['loading', undefined, undefined, true]);
    await asked[1].answer(Promise.reject(new Error('offline')));
    expect(seen()).toEqual(['failed', undefined, 0, false]);
  },
);

test('the device’s copy shows first, and only where nothing newer is known', async () => {
  const { seen, open, reload } = await start('a', { storedFirst: true });
  await asked[0].answer({ ok: true, body: 'old A' });
  expect(seen()).toEqual(['ready', 'old A', undefined, true]);
  await asked[1].answer({ ok: true, body: 'A' });
  await reload();
  await asked[2].answer({ ok: true, body: 'A2' });
  expect(seen()).toEqual(['ready', 'A2', undefined, false]);

  await open('b');
  await asked[3].answer({ ok: true });
  expect(seen()).toEqual(['ready', 'A2', undefined, true]);
  expect(asked.map(({ what }) => what)).toEqual(['stored a', 'a', 'a', 'stored b', 'b']);
});

test.each([true, false])(
  'another visit begins with what the last one saw, where old data are wanted: %s',
  async storedFirst => {
    const { leave } = await start('a', { storedFirst });
    if (storedFirst) await asked.shift()!.answer({ ok: true });
    await asked.shift()!.answer({ body: 'A' });
    await leave();
    await act(() => new Promise(resolve => setTimeout(resolve, 10)));
    const { seen } = await start('a', { storedFirst });
    expect(seen()[1]).toBe(storedFirst ? 'A' : undefined);
    expect(asked).toHaveLength(1);
  },
);

test('whoever leaves while the copy is read causes no request', async () => {
  const { leave } = await start('a', { storedFirst: true });
  await leave();
  await asked[0].answer({ ok: true, body: 'old A' });
  expect(asked).toHaveLength(1);
});

test('without a key it waits for one, also when somebody wants to load again', async () => {
  const { seen, open, reload } = await start(undefined);
  await reload();
  expect(seen()).toEqual(['loading', undefined, undefined, false]);
  await open('a');
  expect(asked).toHaveLength(1);
});

test('what was asked for before a write is not taken for the new state', async () => {
  const { seen } = await start('a');
  await act(async () => invalidate('letter', 'b'));
  expect(asked).toHaveLength(1);
  await act(async () => invalidate('letter'));
  expect(asked.map(({ signal }) => signal.aborted)).toEqual([true, false]);
  await asked[0].answer({ body: 'before' });
  expect(seen()).toEqual(['loading', undefined, undefined, true]);
  await asked[1].answer({ body: 'after' });
  expect(seen()).toEqual(['ready', 'after', undefined, false]);
});

test('a failure is followed by another attempt, unless there is no such thing', async () => {
  jest.useFakeTimers();
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  await start('a', { retries: true });
  await asked[0].answer({ ok: false, status: 503 });
  await wait(9000);
  expect(asked).toHaveLength(1);
  await wait(1000);
  expect(asked).toHaveLength(2);
  await asked[1].answer({ ok: false, status: 404 });
  await wait(60_000);
  expect(asked).toHaveLength(2);
});

test('what changes by itself is loaded again and again, and a slow answer is waited for', async () => {
  jest.useFakeTimers();
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const { seen, leave } = await start('a', { every: 5000 });
  await wait(20_000);
  expect(asked).toHaveLength(1);
  await asked[0].answer({ body: '1' });
  await wait(5000);
  await asked[1].answer(refusal);
  expect(seen()).toEqual(['ready', '1', 'Closed on Mondays.', false]);
  await wait(5000);
  await asked[2].answer({ body: '3' });
  expect(seen()).toEqual(['ready', '3', undefined, false]);
  await leave();
  await wait(60_000);
  expect(asked).toHaveLength(3);
});

test('two readers of one thing ask once', async () => {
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
  await act(async () => void (await press(screen.getByText('Next'))));
  expect(await screen.findAllByText('2')).toHaveLength(3);
});

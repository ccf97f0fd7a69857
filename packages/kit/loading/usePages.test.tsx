/*
 * Drives `usePages` with a loader whose requests stay open until the test answers them, so a test
 * can look at the list in the middle of a load. The loader queues its requests in `calls`;
 * `respond` takes the oldest one, checks which page it asks for and answers it, while `fail`
 * answers it with a 503. Answers therefore have to come in the order of the requests, and an empty
 * `calls` shows that no further page was asked for.
 */
import { act, renderHook } from '#test';

import { bodyOf } from './bodyOf';
import { invalidate } from './invalidate';
import { type Page, usePages } from './usePages';

type FakeResponse = { ok?: boolean; status?: number; body?: Page<string> };

/** The running calls of the loader, oldest first. */
let calls: { what: string; respond(response: FakeResponse): Promise<void> }[];
beforeEach(() => (calls = []));

/**
 * Renders the hook for the list "a" and returns functions that act on it. They read
 * `result.current` at the time of the call, since a later render brings new functions and data.
 */
async function start(options = {}) {
  const { result, rerender, unmount } = await renderHook(
    ({ id }: { id: string }) =>
      usePages(
        ['letters', id],
        async ({ page, getFromCache }, id) => {
          // Names the request after its list and page: "a2" is page 2 of list "a", and "stored a1"
          // is the read of page 1 from the cache.
          const what = `${getFromCache ? 'stored ' : ''}${id}${page}`;
          const response = await new Promise<FakeResponse>(resolve =>
            calls.push({ what, respond: response => act(async () => resolve(response)) }),
          );
          return bodyOf(response);
        },
        options,
      ),
    { initialProps: { id: 'a' } },
  );
  const call = (name: 'loadMore' | 'onEndReached' | 'refresh' | 'reload') =>
    act(async () => void result.current[name]());
  return {
    /** The items, followed by "+" when there are more pages. */
    seen: () => `${result.current.data?.join(' ')}${result.current.hasMore ? ' +' : ''}`,
    list: () => result.current,
    loadMore: () => call('loadMore'),
    reachEnd: () => call('onEndReached'),
    refresh: () => call('refresh'),
    reload: () => call('reload'),
    open: async (id: string) => void (await rerender({ id })),
    leave: unmount,
  };
}

/** Expects that this page was requested next, and returns these items. */
async function respond(what: string, items: string, next?: number) {
  // When no request is waiting, this is undefined and the next line throws, so a page that was
  // never requested fails the test.
  const request = calls.shift()!;
  expect(request.what).toBe(what);
  await request.respond({ body: { items: items.split(' '), next } });
}
const fail = () => calls.shift()!.respond({ ok: false, status: 503 });

test('appends pages until the last one, and loads each only once', async () => {
  const { seen, list, loadMore } = await start();
  // `hasMore` is still false before the first page arrives, so this must not queue a request.
  await loadMore();
  await respond('a1', 'x y', 2);
  expect(seen()).toBe('x y +');
  await loadMore();
  // Joins the request that is already running. A second "a2" in the queue would fail the last
  // check.
  await loadMore();
  expect(list()).toMatchObject({ isLoadingMore: true, isLoading: false });
  await respond('a2', 'z');
  expect(seen()).toBe('x y z');
  await loadMore();
  expect(calls).toEqual([]);
});

test('keeps the list when the next page fails, and only loadMore() tries again', async () => {
  const { seen, list, loadMore, reachEnd } = await start();
  await respond('a1', 'x', 2);
  await reachEnd();
  await fail();
  // `moreFailure` is set now, so reaching the end must not request page 2 again.
  await reachEnd();
  expect(calls).toEqual([]);
  expect(seen()).toBe('x +');
  expect(list()).toMatchObject({ moreFailure: { status: 503 }, failure: undefined });
  await loadMore();
  expect(list().moreFailure).toBeUndefined();
  await respond('a2', 'y');
  expect(seen()).toBe('x y');
});

test('refresh() replaces the list with the first page, if that loads', async () => {
  const { seen, list, loadMore, refresh } = await start();
  await respond('a1', 'x', 2);
  await loadMore();
  await respond('a2', 'y', 3);

  await refresh();
  expect(list().isRefreshing).toBe(true);
  await fail();
  expect(seen()).toBe('x y +');
  expect(list()).toMatchObject({ isRefreshing: false, failure: { status: 503 } });

  await loadMore();
  // Page 3 is still running, so the queue holds "a3" and then "a1". The refresh cancels "a3", and
  // its failure below must leave no trace in the list.
  await refresh();
  await fail();
  await respond('a1', 'w x', 2);
  expect(seen()).toBe('w x +');
  expect(list()).toMatchObject({ isRefreshing: false, failure: undefined });
  expect(calls).toEqual([]);
});

test('reloads all pages after a write, and shows them together', async () => {
  const { seen, loadMore, refresh } = await start();
  await respond('a1', 'x', 2);
  await refresh();
  await respond('a1', 'x', 2);
  await loadMore();
  await respond('a2', 'y');
  // The last refresh fetched a single page, but two are loaded by now, and both have to be
  // requested again.
  await act(async () => invalidate('letters'));
  await respond('a1', 'w', 2);
  // Page 1 has its new items already, but the old list stays until page 2 arrives too. Otherwise
  // new and old pages would be mixed.
  expect(seen()).toBe('x y');
  await respond('a2', 'x', 3);
  expect(seen()).toBe('w x +');
});

test('loadMore() during a reload loads the next page afterwards', async () => {
  const { seen, loadMore, reload, leave } = await start({ storedFirst: true });
  await respond('stored a1', 'x', 2);
  // The stored page is on the screen while the same page loads again. This call waits for that
  // load and then requests "a2".
  await loadMore();
  await respond('a1', 'w', 2);
  await respond('a2', 'x', 3);
  expect(seen()).toBe('w x +');

  await reload();
  await loadMore();
  // The list is gone while `loadMore` still waits for the reload, so the answer below must not
  // lead to another request.
  await leave();
  await respond('a1', 'w', 2);
  expect(calls).toEqual([]);
});

test('keeps the old list while another one loads, but loads no more of it', async () => {
  const { seen, loadMore, open } = await start();
  await respond('a1', 'x', 2);
  await open('b');
  expect(seen()).toBe('x');
  // "x" belongs to the previous list, so `hasMore` is false despite its `next`. A request for "a2"
  // would come up in the check for "b1" or stay in the queue.
  await loadMore();
  await respond('b1', 'y', 2);
  expect(seen()).toBe('y +');
  expect(calls).toEqual([]);
});

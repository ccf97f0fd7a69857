/*
 * Tests the GIF searches against a replaced global `fetch`, without a network. Each test first
 * calls `answer` with a function that maps an address to its results, then calls the service and
 * checks what it returns or which address it requested.
 */
import { fetchTrendingGifs, searchGifs } from './GifService';

const gif = (url: string) => ({ media_formats: { tinygif: { url } } });

/**
 * Returning undefined stands for a failed request: the response then has `ok: false` and status
 * 500.
 */
function answer(results: (address: URL) => object[] | undefined) {
  const fetch = jest.fn(async (address: string) => {
    const found = results(new URL(address));
    return {
      ok: Boolean(found),
      status: found ? 200 : 500,
      json: async () => ({ results: found }),
    };
  });
  globalThis.fetch = fetch as unknown as typeof globalThis.fetch;
  return fetch;
}

test('a search text stays one part of the address', async () => {
  const fetch = answer(() => [gif('a.gif')]);
  expect(await searchGifs('salt & light #1')).toEqual(['a.gif']);
  // Parsing the address again shows whether `&` and `#` were encoded. Unencoded, `&` would start
  // another parameter and `#` would cut off the rest.
  const { searchParams } = new URL(fetch.mock.calls[0][0]);
  expect([...searchParams.keys()]).toEqual(['q', 'key', 'limit', 'contentfilter']);
  expect(searchParams.get('q')).toBe('salt & light #1');
});

test('trending GIFs show once, also when one of the searches fails', async () => {
  // "broken" is a trending term without an entry here, so its search fails. `b.gif` is found twice
  // but expected once.
  const found: Record<string, object[] | undefined> = {
    hope: [gif('a.gif'), gif('b.gif')],
    joy: [gif('b.gif'), gif('c.gif')],
  };
  answer(({ pathname, searchParams }) =>
    pathname.endsWith('trending_terms')
      ? (['hope', 'joy', 'broken'] as unknown as object[])
      : found[searchParams.get('q')!],
  );
  expect((await fetchTrendingGifs()).sort()).toEqual(['a.gif', 'b.gif', 'c.gif']);
});

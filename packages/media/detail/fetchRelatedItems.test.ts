/*
 * Tests the related rows against a fake network, which records the requests and gives the answers
 * set by each test. They cover items with nothing to search for, the filter of a topic search, and
 * the separation of prefetched rows by app.
 */
import { network } from '#test/fakeNetwork';

import {
  fetchRelatedByScriptureItems,
  fetchRelatedByTopicItems,
  fetchRelatedItems,
  prefetchRelatedItems,
} from './fetchRelatedItems';

// A fixed token, so that the tests don't depend on fetching one.
jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

const item = { id: '1', short_code: 'one' };
const hit = (id: string, short_code: string) => ({ id, short_code });

// The speaker tag is there to show that other tags don't lead to a search.
test('an item without topics and passages is related to nothing', async () => {
  const options = { appKey: 'CHURCH' };
  expect(await fetchRelatedByTopicItems({ ...item, tags: ['speaker:Ann'] }, options)).toEqual([]);
  expect(await fetchRelatedByScriptureItems({ ...item, scriptures: [] }, options)).toEqual([]);
  expect(network.sent).toEqual([]);
});

test('searches for all topics, and leaves out the item itself', async () => {
  const items = [hit('1', 'one'), hit('2', 'two')];
  // A search answers with bare hits and, separately, the items they point to, so the fake answer
  // needs both.
  const hits = items.map(({ id }) => ({ id, type: 'media-item' }));
  network.answer = () => ({ body: { _embedded: { hits, 'media-items': items } } });
  const tags = ['topic:Hope', 'speaker:Ann', 'topic:Rest'];
  const found = await fetchRelatedByTopicItems({ ...item, tags }, { appKey: 'CHURCH' });
  expect(found.map(({ id }) => id)).toEqual(['2']);
  expect(network.sent[0].url).toContain(`tag=${encodeURIComponent('topic:Hope,topic:Rest')}`);
});

test('items that were requested early are only for the same app', async () => {
  // Each answer carries the app key from its own request as short code, which shows below for
  // which app an item was loaded.
  network.answer = ({ url }) => {
    const items = [hit('2', /CHURCH|GRACE/.exec(url)![0])];
    return {
      body: { _embedded: { hits: [{ id: '2', type: 'media-item' }], 'media-items': items } },
    };
  };
  const tagged = { ...item, tags: ['topic:Hope'] };
  prefetchRelatedItems(tagged, { appKey: 'CHURCH' });
  for (const appKey of ['GRACE', 'CHURCH']) {
    const [found] = await fetchRelatedItems('topic', tagged, { appKey });
    expect(found.short_code).toBe(appKey);
  }
  // The item has only a topic, so the prefetch sends one request, for CHURCH. GRACE needs its own,
  // and CHURCH then takes the prefetched answer, which makes two.
  expect(network.sent).toHaveLength(2);
});

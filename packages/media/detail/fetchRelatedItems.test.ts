import { network } from '#test/fakeNetwork';

import { fetchRelatedByScriptureItems, fetchRelatedByTopicItems } from './fetchRelatedItems';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

const item = { id: '1', short_code: 'one' };
const hit = (id: string, short_code: string) => ({ id, short_code });

test('an item without topics and passages is related to nothing', async () => {
  const options = { appKey: 'CHURCH' };
  expect(await fetchRelatedByTopicItems({ ...item, tags: ['speaker:Ann'] }, options)).toEqual([]);
  expect(await fetchRelatedByScriptureItems({ ...item, scriptures: [] }, options)).toEqual([]);
  expect(network.sent).toEqual([]);
});

test('searches for all topics, and leaves out the item itself', async () => {
  const items = [hit('1', 'one'), hit('2', 'two')];
  const hits = items.map(({ id }) => ({ id, type: 'media-item' }));
  network.answer = () => ({ body: { _embedded: { hits, 'media-items': items } } });
  const tags = ['topic:Hope', 'speaker:Ann', 'topic:Rest'];
  const found = await fetchRelatedByTopicItems({ ...item, tags }, { appKey: 'CHURCH' });
  expect(found.map(({ id }) => id)).toEqual(['2']);
  expect(network.sent[0].url).toContain(`tag=${encodeURIComponent('topic:Hope,topic:Rest')}`);
});

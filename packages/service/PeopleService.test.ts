/*
 * Checks the addresses that `PeopleService` requests, by calling its methods and reading what the
 * fake network has recorded.
 */
import { network } from '#test/fakeNetwork';

import { PeopleService } from './PeopleService';

test('a search sends what somebody has typed as one value, and no empty filters', async () => {
  await PeopleService.GetProfiles({
    token: 'kiosk',
    filters: [
      ['org_key', 'grace'],
      ['email|phone', 'ann+kids@people.example|'],
      ['id', undefined],
    ],
  });
  const query = new URL(network.sent[0].url).searchParams;
  // The timestamp differs between runs, so it can't be compared with fixed pairs.
  query.delete('timestamp');
  // `searchParams` decodes the values, which tests their escaping: a bare "+" would come back as a
  // space, giving "ann kids". The undefined id must leave no pair.
  expect([...query]).toEqual([
    ['filter[org_key]', 'grace'],
    ['filter[email|phone]', 'ann+kids@people.example|'],
  ]);
});

test('a query for many people is one resource, and a household has only its own parameters', async () => {
  const body = { filters: [{ field: 'id', value: '1,2' }] };
  await PeopleService.ProfileQuery({ token: 'kiosk', body, pages: [['size', 100]] });
  await PeopleService.GetHousehold({ token: 'kiosk', id: '7', includes: ['members'] });
  expect(network.sent.map(({ url }) => url.replace(/&timestamp=.*/, ''))).toEqual([
    expect.stringMatching(/\/people\/v1\/profile-query\?page\[size\]=100$/),
    expect.stringMatching(/\/people\/v1\/households\/7\?include=members$/),
  ]);
});

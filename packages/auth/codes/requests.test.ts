import { platformDomains } from '~/kit/environment';

import { getHeaders } from './requests';

test.each([
  [`https://${platformDomains[0]}/authorize`, 'Bearer guest'],
  [`https://${platformDomains[0]}.elsewhere.test/authorize`, undefined],
])('a request to %s has the Authorization %s', async (url, expected) => {
  expect((await getHeaders(url, 'guest')).Authorization).toBe(expected);
});

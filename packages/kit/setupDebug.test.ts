import debug from 'debug';

import { hostPlatform } from './host';
import { setupDebug } from './setupDebug';

let mockPlace = {};
jest.mock('./environment', () => ({
  get ENV() {
    return (mockPlace as { ENV: string }).ENV;
  },
  get IS_LOCALHOST() {
    return (mockPlace as { IS_LOCALHOST: boolean }).IS_LOCALHOST;
  },
}));

const isPhone = hostPlatform !== 'web';
const logger = debug('umo:kit:made-before');

test.each([
  { ENV: 'prod', IS_LOCALHOST: false, query: '', isOn: isPhone },
  { ENV: 'prod', IS_LOCALHOST: false, query: '?q=a&debug', isOn: true },
  { ENV: 'prod', IS_LOCALHOST: true, query: '', isOn: true },
  { ENV: 'stage', IS_LOCALHOST: false, query: '', isOn: true },
])('in $ENV, on localhost $IS_LOCALHOST, at "$query"', ({ query, isOn, ...place }) => {
  mockPlace = place;
  globalThis.history?.replaceState(null, '', `/${query}`);
  setupDebug();
  expect(logger.enabled).toBe(isOn);
});

/*
 * Checks when `setupDebug` turns the loggers on, and that `debug.log` masks personal values in
 * URLs before they reach the console. The first test runs `setupDebug` again for each environment,
 * on the same logger.
 */
import debug from 'debug';

import { hostPlatform } from './host';
import { setupDebug } from './setupDebug';

/**
 * The getters below read this variable at each access, so a test can switch the environment after
 * the import. Jest lifts the mock above the imports and accepts outside variables only if their
 * names begin with "mock".
 */
let mockEnvironment = {};
jest.mock('./environment', () => ({
  get ENV() {
    return (mockEnvironment as { ENV: string }).ENV;
  },
  get IS_LOCALHOST() {
    return (mockEnvironment as { IS_LOCALHOST: boolean }).IS_LOCALHOST;
  },
}));

const isPhone = hostPlatform !== 'web';
const logger = debug('umo:kit:made-before');

test.each([
  { ENV: 'prod', IS_LOCALHOST: false, query: '', isOn: isPhone },
  { ENV: 'prod', IS_LOCALHOST: false, query: '?q=a&debug', isOn: true },
  { ENV: 'prod', IS_LOCALHOST: true, query: '', isOn: true },
  { ENV: 'stage', IS_LOCALHOST: false, query: '', isOn: true },
])(
  'loggers are on: $isOn, with ENV $ENV, localhost $IS_LOCALHOST, query "$query"',
  ({ query, isOn, ...environment }) => {
    mockEnvironment = environment;
    // Phones may have no `history`, and there the query has no effect.
    globalThis.history?.replaceState(null, '', `/${query}`);
    setupDebug();
    expect(logger.enabled).toBe(isOn);
  },
);

test('the log has nothing that somebody has searched for', () => {
  const write = jest.spyOn(console, 'debug').mockImplementation();
  debug.enable('umo:*');
  logger('Url', 'https://people.test/profiles?filter%5Borg_key%5D=a&filter%5Bemail%5D=ann%40b.c');
  logger('Url', 'https://people.test/profiles?filter[phone|phone]=3035550142|13035550142&page=1');
  logger('Url', 'https://search.test/v1/people?q=3035550142*%7C13035550142*&size=200');
  const log = JSON.stringify(write.mock.calls);
  expect(log).toMatch(/org_key%5D=a&.*page=1.*size=200/);
  // Both phone numbers contain 303, with and without the leading 1.
  expect(log).not.toMatch(/ann|303/);
  write.mockRestore();
});

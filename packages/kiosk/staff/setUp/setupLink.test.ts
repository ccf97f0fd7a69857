/*
 * Runs `readSetupLink` over a table of texts, each with the code it should give or undefined. The
 * link rows assume that `setupLinkHost` is `setup.example.org`.
 */
import { readSetupLink } from './setupLink';

/**
 * `%2B` has to come back as a plus sign. A bare plus in a query would be read as a space.
 */
const query = 'app_key=CHURCH&org_key=grace&long_code=a%2Bb';
const code = { app_key: 'CHURCH', org_key: 'grace', long_code: 'a+b' };

// `toEqual` treats an undefined property like an absent one, so the row with an empty `app_key`
// accepts either.
test.each([
  [`https://setup.example.org/link/check-in-setup?${query}`, code],
  [`https://stage.setup.example.org/link/check-in-setup?${query}`, code],
  [
    'https://setup.example.org/link/check-in-setup?app_key=&org_key=grace&long_code=x',
    { app_key: undefined, org_key: 'grace', long_code: 'x' },
  ],
  [`http://setup.example.org/link/check-in-setup?${query}`, undefined],
  [`https://setupXexample.org/link/check-in-setup?${query}`, undefined],
  [`https://setup.example.org.evil.example/link/check-in-setup?${query}`, undefined],
  [`https://setup.example.org@evil.example/link/check-in-setup?${query}`, undefined],
  [`https://setup.example.org/link/other?${query}`, undefined],
  ['Grace Church', undefined],
])('reads the code in "%s"', (text, expected) => expect(readSetupLink(text)).toEqual(expected));

/*
 * Checks which URLs may receive a token: those whose host is a listed domain or its subdomain,
 * over https, or over http on this machine.
 */
import { isUrlAuthorizedForContentDomain } from './tokenHosts';

test.each([
  ['https://church.test/page', true],
  ['https://media.church.test/page', true],
  ['https://church.test.elsewhere.test/page', false],
  ['https://notchurch.test/page', false],
  ['https://church.test\\@elsewhere.test/page', false],
  ['http://church.test/page', false],
  ['http://localhost/page', true],
  ['http://a.localhost/page', true],
  ['http://127.0.0.1/page', true],
  ['http://localhost.elsewhere.test/page', false],
  ['no URL', false],
])('a token may go to %s: %s', (url, expected) => {
  // "localhost.elsewhere.test" is listed, so its row can fail only because of http.
  const domains = ['church.test', 'localhost', '127.0.0.1', 'localhost.elsewhere.test'];
  expect(isUrlAuthorizedForContentDomain(url, domains)).toBe(expected);
});

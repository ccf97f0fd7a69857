/*
 * Pins what the redaction removes from breadcrumbs and reports, and what it must leave readable.
 * Breadcrumbs that mention a token lose nearly all their content, while reports are cut text by
 * text.
 */
import type { Breadcrumb, ErrorEvent } from '@sentry/react-native';

import { redactBreadcrumb, redactEvent } from './redact';

const circular: Record<string, unknown> = {};
// `JSON.stringify` throws on this, which makes `mentionsToken` answer true.
circular.itself = circular;

// Without the word "token" just the query goes: `/sign-in?code=123456` becomes `/sign-in`. With
// it, in upper or lower case, the whole message goes, or all data but `logger`.
test.each([
  [{ message: 'stored refresh Token abc' }, { message: '[Redacted]' }],
  [
    { data: { url: 'https://p.test/?access_token=abc', logger: 'x' }, level: 'info' },
    { data: { arguments: '[Redacted]', logger: 'x' }, level: 'info' },
  ],
  [{ data: { to: '/sign-in?code=123456' } }, { data: { to: '/sign-in' } }],
  [
    { data: { arguments: [circular], logger: 'console' } },
    { data: { arguments: '[Redacted]', logger: 'console' } },
  ],
  [
    { message: 'opened', data: { root: 'Dev' } },
    { message: 'opened', data: { root: 'Dev' } },
  ],
  [{ category: 'touch' }, { category: 'touch' }],
])('breadcrumb %#', (breadcrumb, kept) => {
  expect(redactBreadcrumb(breadcrumb as Breadcrumb)).toEqual(kept);
});

test('a report contains no URL queries and no tokens', () => {
  // `redactValue` would recurse without end in here, so `redactEvent` must set it aside first.
  const metadata = { spans: circular };
  // `?id=7` is cut up to the next space, while `404?` stays because no `=` follows. The form has
  // no `?`, so just the value of `tov_token` is replaced.
  const event = {
    request: {
      url: 'https://church.test/CHURCH/auth?access_token=abc&tov_token=def#state=1',
      headers: { Referer: 'https://provider.test/?email=a@b.test', 'User-Agent': 'Safari' },
    },
    exception: {
      values: [{ value: 'GET /users?id=7 failed with "eyJhbGciOi.eyJzdWIiOi.c2ln" (404?)' }],
    },
    spans: [{ data: { 'http.query': '?phone=303', 'http.response.status_code': 404 } }],
    extra: { form: 'a=1&tov_token=abc', body: '{"access_token": "abc"}' },
    timestamp: 1,
    sdkProcessingMetadata: metadata,
  } as unknown as ErrorEvent;

  expect(redactEvent(event)).toEqual({
    request: {
      url: 'https://church.test/CHURCH/auth',
      headers: { Referer: 'https://provider.test/', 'User-Agent': 'Safari' },
    },
    exception: { values: [{ value: 'GET /users failed with "[Redacted]" (404?)' }] },
    spans: [{ data: { 'http.query': '', 'http.response.status_code': 404 } }],
    extra: { form: 'a=1&tov_token=[Redacted]', body: '{"access_token": "[Redacted]"}' },
    timestamp: 1,
    sdkProcessingMetadata: metadata,
  });
});

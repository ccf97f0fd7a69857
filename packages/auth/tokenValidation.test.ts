/*
 * Runs the token checks against tokens built here, with the clock frozen so that expiry limits
 * hold to the millisecond. Each table row passes its arguments straight to validateToken(); the
 * other tests cover refresh tokens, which need no app, and the decoding of claims.
 */
import { fakeToken } from '#test/fakeToken';

import { getTokenClaims, validateToken, validateTovToken } from './tokenValidation';

const now = 1_800_000_000_000;
beforeEach(() => void jest.spyOn(Date, 'now').mockReturnValue(now));

/**
 * The claims are spread last, so a case can replace `exp`. A life of 299,999 ms gives an `exp` of
 * 1,800,000,299.999, one millisecond short of the five-minute margin.
 */
const token = (claims: object, lifeMs = 3_600_000) =>
  fakeToken({ exp: (now + lifeMs) / 1000, ...claims });

/**
 * App and organisation have different roles, so `staff` shows which one was consulted: the
 * organisation counts only if the app has no claim.
 */
const member = { apps: { GRACE: { roles: ['member'] } }, orgs: { ORG: { roles: ['staff'] } } };

test.each<[string, boolean, ...Parameters<typeof validateToken>]>([
  ['for its app', true, token(member), null, 'GRACE'],
  ['with one of the roles', true, token(member), ['admin', 'member'], 'GRACE'],
  ['if no role is required', true, token(member), [], 'GRACE'],
  [
    'without the role in the app, which only the organisation has',
    false,
    token(member),
    ['staff'],
    'GRACE',
    'ORG',
  ],
  ['without any roles', false, token({ apps: { GRACE: {} } }), ['member'], 'GRACE'],
  ['for its organisation', true, token(member), ['staff'], 'OTHER', 'ORG'],
  ['for another app', false, token(member), null, 'OTHER'],
  ['if no app is given', false, token(member)],
  ['with five minutes left', true, token(member, 300_000), null, 'GRACE'],
  ['with less than five minutes left', false, token(member, 299_999), null, 'GRACE'],
  ['without an expiry', false, token({ ...member, exp: undefined }), null, 'GRACE'],
  ['that can not be read', false, 'nonsense', null, 'GRACE'],
  ['that is missing', false, undefined, null, 'GRACE'],
])('validateToken() for a token %s: %s', (_, expected, ...args) =>
  expect(validateToken(...args)).toBe(expected),
);

test('a refresh token only needs an expiry', () => {
  expect(validateTovToken(token({}))).toBe(true);
  expect(validateTovToken(token({}, 299_999))).toBe(false);
  // The part `b` is not valid base64, so decoding logs an error before the token is rejected.
  const report = jest.spyOn(console, 'error').mockReturnValue();
  expect(validateTovToken('a.b.c')).toBe(false);
  expect(report).toHaveBeenCalled();
});

test('getTokenClaims() decodes special characters, and throws if there are no claims', () => {
  const name = 'Zoë ???>>>';
  expect(getTokenClaims(token({ name }))).toMatchObject({ name });
  expect(() => getTokenClaims('nonsense')).toThrow('empty token payload');
});

import { base64EncodeURLSafe } from '~/kit/utilities/links';

import { getTokenClaims, validateToken, validateTovToken } from './tokenValidation';

const now = 1_800_000_000_000;
beforeEach(() => void jest.spyOn(Date, 'now').mockReturnValue(now));

const token = (claims: object, lifeMs = 3_600_000) =>
  `h.${base64EncodeURLSafe(JSON.stringify({ exp: (now + lifeMs) / 1000, ...claims }))}.s`;

const member = { apps: { GRACE: { roles: ['member'] } }, orgs: { ORG: { roles: ['staff'] } } };

test.each<[string, boolean, ...Parameters<typeof validateToken>]>([
  ['for its app', true, token(member), null, 'GRACE'],
  ['in one of the roles', true, token(member), ['admin', 'member'], 'GRACE'],
  ['with no roles asked', true, token(member), [], 'GRACE'],
  [
    'in no such role, whatever the organisation says',
    false,
    token(member),
    ['staff'],
    'GRACE',
    'ORG',
  ],
  ['without any roles', false, token({ apps: { GRACE: {} } }), ['member'], 'GRACE'],
  ['for its organisation', true, token(member), ['staff'], 'OTHER', 'ORG'],
  ['for another app', false, token(member), null, 'OTHER'],
  ['for nothing', false, token(member)],
  ['with five minutes left', true, token(member, 300_000), null, 'GRACE'],
  ['with less', false, token(member, 299_999), null, 'GRACE'],
  ['without an end', false, token({ ...member, exp: undefined }), null, 'GRACE'],
  ['that is none', false, 'nonsense', null, 'GRACE'],
  ['that is absent', false, undefined, null, 'GRACE'],
])('a token %s: %s', (_, expected, ...asked) => expect(validateToken(...asked)).toBe(expected));

test('a refresh token needs no claims but its end', () => {
  expect(validateTovToken(token({}))).toBe(true);
  expect(validateTovToken(token({}, 299_999))).toBe(false);
  const report = jest.spyOn(console, 'error').mockReturnValue();
  expect(validateTovToken('a.b.c')).toBe(false);
  expect(report).toHaveBeenCalled();
});

test('claims are read in any writing, and a token without them is refused', () => {
  const name = 'Zoë ???>>>';
  expect(getTokenClaims(token({ name }))).toMatchObject({ name });
  expect(() => getTokenClaims('nonsense')).toThrow('empty token payload');
});

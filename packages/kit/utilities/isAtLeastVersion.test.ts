/*
 * Checks versions against 6.13.0: build metadata is ignored, a prerelease sorts below its release,
 * and "6.13" is invalid.
 */
import { isAtLeastVersion } from './isAtLeastVersion';

test.each([
  ['6.13.0', true],
  ['6.13.0+42', true],
  ['6.100.0', true],
  ['6.12.9', false],
  ['6.13.0-beta', false],
  ['6.13', false],
  ['', false],
  [undefined, false],
])('isAtLeastVersion(%j, "6.13.0") is %j', (version, expected) => {
  expect(isAtLeastVersion(version, '6.13.0')).toBe(expected);
});

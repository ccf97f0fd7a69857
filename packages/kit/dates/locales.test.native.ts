/*
 * Checks the month names for phone locales with a region, a script, an old language code or an
 * unknown language.
 */
import { dateFormatter, setDateLocale } from '.';

afterEach(() => setDateLocale('en'));

test.each([
  ['de_AT', 'Mai'],
  ['zh-Hans_CN', '五月'],
  ['zh-Hant_TW', '五月'],
  ['iw_IL', 'מאי'],
  ['in_ID', 'Mei'],
  ['xx_XX', 'May'],
])('a phone with the locale %s names the month "%s"', (locale, month) => {
  setDateLocale(locale);
  expect(dateFormatter('2027-05-01', 'MMMM')).toBe(month);
});

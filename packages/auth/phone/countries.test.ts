/*
 * Checks the table of phone countries, how readSupportedCountries narrows it for a church, and how
 * the hook behaves when loading fails. The church cases pass responses straight to the function,
 * while the last test renders the hook with a fetch that rejects, and so covers both the headers
 * sent and the fallback.
 */
import { renderHook, waitFor } from '#test';

import { countryPhoneFormats } from '~/kit/fields/countryPhoneFormats';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

import { readSupportedCountries, useSupportedCountries } from './useSupportedCountries';

jest.mock('~/kit/appHeaders', () => ({ GetAppHeaders: async () => ({ 'tov-app-version': '1' }) }));
jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

test('every country is listed once, with a valid flag, calling code and format', () => {
  expect(new Set(countryPhoneFormats.map(country => country.regionCode)).size).toBe(244);
  for (const { flag, callingCode, format, length } of countryPhoneFormats) {
    expect(flag).toMatch(/^\p{Regional_Indicator}{2}$/u);
    expect(callingCode).toMatch(/^\+[1-9]\d{0,2}$/);
    expect(format).toMatch(/^[X ().-]+$/);
    // For example, '(XXX) XXX-XXXX' holds ten X's, so its length must be 10.
    expect(format.match(/X/g)).toHaveLength(length);
  }
  expect(countryPhoneFormats.find(({ regionCode }) => regionCode === 'US')).toEqual({
    regionCode: 'US',
    flag: '🇺🇸',
    name: 'United States',
    callingCode: '+1',
    format: '(XXX) XXX-XXXX',
    length: 10,
  });
});

const all = 'AF AX AL';

// In the first row, US leads as the church's own country, and the rest follow the order of the
// table, so CA comes before MX. In the third, the empty list of others leaves all countries on
// offer, but GB is still the first choice.
test.each([
  ['its own country first', { US: 1 }, { MX: 1, CA: 1 }, 'US CA MX', 'US'],
  ['no disabled country', { US: 1 }, { MX: 0, CA: 1 }, 'US CA', 'US'],
  ['all countries if only its own is set', { GB: 1 }, {}, all, 'GB'],
  ['the other countries if its own is not set', undefined, { GB: 1, IE: 1 }, 'GB IE', 'GB'],
  ['all countries if the region codes are unknown', undefined, { ZZ: 1 }, all, 'US'],
])('a church accepts %s', (_, own, others, listed, first) => {
  const { supportedCountries, firstSupportedCountry } = readSupportedCountries({
    login_with_phone_supported_countries: { default: own, other_supported_countries: others },
  });
  const regionCodes = supportedCountries.map(({ regionCode }) => regionCode);
  // Three codes are enough to recognise the full table by its start.
  expect(regionCodes.slice(0, 3).join(' ')).toBe(listed);
  expect(firstSupportedCountry?.regionCode).toBe(first);
});

test.each(['https://api.example.org/countries', 'https://elsewhere.test/countries'])(
  'sends the guest token to %s only if the platform owns it',
  async url => {
    const fetch = jest.fn().mockRejectedValue(new TypeError('Network request failed'));
    globalThis.fetch = fetch;
    const { result } = await renderHook(() => useSupportedCountries(url));
    await waitFor(() => expect(result.current.isLoadingCountries).toBe(false));
    // Spreading false adds no key, so for a foreign host no Authorization header is expected.
    expect(fetch.mock.calls[0][1].headers).toEqual({
      'tov-app-version': '1',
      ...(isUrlAuthorizedForQuenterraDomains(url) && { Authorization: 'Bearer guest' }),
    });
    expect(result.current.supportedCountries).toBe(countryPhoneFormats);
  },
);

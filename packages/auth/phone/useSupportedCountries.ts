import { countryPhoneFormats } from '~/kit/fields/countryPhoneFormats';
import type { PhoneCountry } from '~/kit/fields/PhoneCountry';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { within } from '~/kit/utilities/within';
import { readAsGuest } from '~/service/readAsGuest';

/** The keys are region codes, such as "US". A country with a falsy value is disabled. */
type Countries = Record<string, unknown>;

interface CountriesResponse {
  login_with_phone_supported_countries?: {
    default?: Countries;
    other_supported_countries?: Countries;
  };
}

/** The form is disabled while the countries load. After this time it offers all countries. */
const timeoutMs = 5000;

const fetchSupportedCountries = async (url: string): Promise<CountriesResponse | undefined> =>
  bodyOf(await readAsGuest({ url, skipCaching: true, skipTimestamp: true }));

const find = (regionCode?: string) =>
  countryPhoneFormats.find(country => country.regionCode === regionCode);

/** The countries from which users can sign in by phone, the church's own first. Default: all. */
export function readSupportedCountries(response?: CountriesResponse): {
  supportedCountries: PhoneCountry[];
  firstSupportedCountry?: PhoneCountry;
} {
  const { default: own, other_supported_countries: others } =
    response?.login_with_phone_supported_countries ?? {};
  const merged: Countries = { ...own, ...others };
  const regionCodes = Object.keys(merged).filter(regionCode => merged[regionCode]);
  const first = find(regionCodes[0]);
  const rest = countryPhoneFormats.filter(
    country => country !== first && regionCodes.includes(country.regionCode),
  );
  const listed = first ? [first, ...rest] : rest;
  const isNarrowed = Object.keys(others ?? {}).length > 0 && listed.length > 0;
  return {
    supportedCountries: isNarrowed ? listed : countryPhoneFormats,
    firstSupportedCountry: first ?? find('US'),
  };
}

/** The countries for the sign-in by phone: all until the list is loaded, or if that fails. */
export function useSupportedCountries(url?: string) {
  const { status, data } = useLoad(
    url && ['supported-countries', url],
    (_, url) => within(timeoutMs, fetchSupportedCountries(url)),
    { isPublic: true },
  );
  return {
    ...readSupportedCountries(data),
    isLoadingCountries: Boolean(url) && status === 'loading',
  };
}

import { countryPhoneFormats } from '~/kit/fields/countryPhoneFormats';
import type { PhoneCountry } from '~/kit/fields/PhoneCountry';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { within } from '~/kit/utilities/within';
import BaseService from '~/service/BaseService';
import { getGuestToken } from '~/service/guestToken';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

/** Countries by their region codes, with whatever value stands for "yes". */
type Countries = Record<string, unknown>;

interface Reply {
  login_with_phone_supported_countries?: {
    default?: Countries;
    other_supported_countries?: Countries;
  };
}

/** Nobody can go on before the answer, and all countries will do without one. */
const patienceMs = 5000;

async function fetchSupportedCountries(url: string): Promise<Reply | undefined> {
  const token = await getGuestToken();
  if (!token && isUrlAuthorizedForQuenterraDomains(url)) return undefined;
  return bodyOf(await BaseService.Get({ url, token, skipCaching: true, skipTimestamp: true }));
}

const find = (regionCode?: string) =>
  countryPhoneFormats.find(country => country.regionCode === regionCode);

/** The countries from which people may sign in by phone: the church's own first, or all. */
export function readSupportedCountries(reply?: Reply): {
  supportedCountries: PhoneCountry[];
  firstSupportedCountry?: PhoneCountry;
} {
  const { default: own, other_supported_countries: others } =
    reply?.login_with_phone_supported_countries ?? {};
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

/** Until the service has answered, and when it can't, people choose from all countries. */
export function useSupportedCountries(url?: string) {
  const { status, data } = useLoad(
    url && ['supported-countries', url],
    (_, url) => within(patienceMs, fetchSupportedCountries(url)),
    { isPublic: true },
  );
  return {
    ...readSupportedCountries(data),
    isLoadingCountries: Boolean(url) && status === 'loading',
  };
}

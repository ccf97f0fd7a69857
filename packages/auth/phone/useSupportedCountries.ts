import { GetAppHeaders } from '~/kit/appHeaders';
import { countryPhoneFormats } from '~/kit/fields/countryPhoneFormats';
import type { PhoneCountry } from '~/kit/fields/PhoneCountry';
import { useLoad } from '~/kit/hooks/useLoad';
import { within } from '~/kit/utilities/within';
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
  const isOurs = isUrlAuthorizedForQuenterraDomains(url);
  const guestToken = await getGuestToken();
  if (isOurs && !guestToken) return undefined;
  const response = await fetch(url, {
    headers: {
      ...(await GetAppHeaders()),
      ...(isOurs && { Authorization: `Bearer ${guestToken}` }),
    },
  });
  return response.ok ? response.json() : undefined;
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
  const { status, data } = useLoad(url, async () => {
    const reply = await within(patienceMs, fetchSupportedCountries(url!));
    return { ok: Boolean(reply), body: reply };
  });
  return {
    ...readSupportedCountries(data),
    isLoadingCountries: Boolean(url) && status === 'loading',
  };
}

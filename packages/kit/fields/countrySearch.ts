import type { PhoneCountry } from './PhoneCountry';

/** The countries that a query finds by name, calling code or region; those that begin with it come first. */
export function findCountries(countries: PhoneCountry[], query: string) {
  const wanted = query.trim().toLowerCase();
  const found = countries.filter(({ name, callingCode, regionCode }) =>
    [name.toLowerCase(), callingCode, regionCode.toLowerCase()].some(text => text.includes(wanted)),
  );
  const begins = ({ name }: PhoneCountry) => name.toLowerCase().startsWith(wanted);
  return [...found.filter(begins), ...found.filter(country => !begins(country))];
}

import type { PhoneCountry } from './PhoneCountry';

/** Searches by name, calling code and region code. Names that begin with the query come first. */
export function findCountries(countries: PhoneCountry[], query: string) {
  const wanted = query.trim().toLowerCase();
  const found = countries.filter(({ name, callingCode, regionCode }) =>
    [name.toLowerCase(), callingCode, regionCode.toLowerCase()].some(text => text.includes(wanted)),
  );
  const begins = ({ name }: PhoneCountry) => name.toLowerCase().startsWith(wanted);
  return [...found.filter(begins), ...found.filter(country => !begins(country))];
}

import type { PhoneCountry } from './PhoneCountry';

/** Lets people leave out what a keyboard may lack: "curacao" finds "Curaçao". */
const simplify = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/’/g, "'");

/** Searches by name, calling code and region code. Names that begin with the query come first. */
export function findCountries(countries: PhoneCountry[], query: string) {
  const wanted = simplify(query.trim());
  const found = countries.filter(({ name, callingCode, regionCode }) =>
    [name, callingCode, regionCode].some(text => simplify(text).includes(wanted)),
  );
  const begins = ({ name }: PhoneCountry) => simplify(name).startsWith(wanted);
  return [...found.filter(begins), ...found.filter(country => !begins(country))];
}

import { useLoad } from '~/kit/loading/useLoad';
import { LocationService } from '~/service/LocationService';

/** A country or a state. */
interface Region {
  code: string;
  name: string;
}

/** Most people live in one of these countries, so they stand first. */
const first = ['US', 'CA'];

/** `first` is how many countries stand apart at the beginning. */
async function loadCountries() {
  const all = (await LocationService.getAllCountries()).data.countries ?? [];
  const pinned = first.flatMap(code => all.find(country => country.code === code) ?? []);
  const others = all.filter(country => !pinned.includes(country));
  return { list: [...pinned, ...others], first: pinned.length };
}

export const useCountries = () => useLoad(['countries'], loadCountries, { isPublic: true });

/** The states or provinces of a country. Many countries have none. */
export const useStates = (country: string) =>
  useLoad(
    country && ['states', country],
    async (_read, code) => (await LocationService.getAllSubdivisions(code)).data.subdivisions ?? [],
    { isPublic: true, keepsLast: false },
  );

/** Addresses have the code or the name of a state. */
export const findState = (states: Region[] | undefined, ...texts: string[]) =>
  states?.find(({ code, name }) => texts.includes(code) || texts.includes(name));

export const toItems = (regions: Region[] = []) =>
  regions.map(({ code, name }) => ({ value: code, label: name }));

import { getEnvironment } from '~/kit/environment';
import { bodyOf } from '~/kit/loading/bodyOf';

import BaseService from './BaseService';

interface Place {
  /** A country code, such as "US", or the code of a state or province. */
  code: string;
  name: string;
}

async function getAllLocations<Data>(path: string) {
  const url = `${getEnvironment().locationService}/${path}`;
  const response = await BaseService.Get({ url, skipTimestamp: true, skipCaching: true });
  const { count, total, _embedded, ...rest } = bodyOf(response) ?? {};
  return {
    meta: { count, total },
    status: response.status,
    data: (_embedded ?? rest) as Data,
  };
}

/** Countries and their states, for addresses. These requests reject if they fail. */
export const LocationService = {
  getAllLocations,

  getAllCountries: () => getAllLocations<{ countries?: Place[] }>('countries'),

  /** The states or provinces of a country. Some countries have none. */
  getAllSubdivisions: (countryCode: string) =>
    getAllLocations<{ subdivisions?: Place[] }>(`countries/${encodeURIComponent(countryCode)}`),
};

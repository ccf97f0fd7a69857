import { jsonOf } from '~/kit/loading/jsonOf';
import { DOMAIN_APPS } from '~/service/searchDomains';
import { search } from '~/service/SearchService';

import { filterByDistance } from '../apps/findApps';

export interface NearbyApp {
  id: string;
  title: string;
}

/** Near enough to say that people are there. */
const nearbyDistance = 0.25;

/** The member of a container app at this position, if there is one. Rejects if the search fails. */
export async function findNearbyApp(
  containerAppKey: string,
  { latitude, longitude }: { latitude: number; longitude: number },
): Promise<NearbyApp | undefined> {
  const response = await search({
    domain: DOMAIN_APPS,
    containerAppKey,
    size: 1,
    filterQuery: filterByDistance(`${latitude},${longitude}`, nearbyDistance),
  });
  return jsonOf(response)._embedded?.apps?.[0];
}

/*
 * Turns a typed text into one page of households with two requests. The people search runs first
 * and yields household ids, then the household request sorts those by name, counts them and cuts
 * out the page. Each further page runs both steps again, as nothing but the page number is carried
 * over.
 */
import { jsonOf } from '~/kit/loading/jsonOf';
import type { Page } from '~/kit/loading/usePages';
import { type PeopleHousehold, type PeopleProfile, PeopleService } from '~/service/PeopleService';
import type { ListBody } from '~/service/readResource';
import { DOMAIN_PEOPLE } from '~/service/searchDomains';
import { search } from '~/service/SearchService';

import type { KioskRead } from '../withKioskToken';

const pageSize = 15;
/**
 * Matches beyond this number add no household, whatever page is asked for.
 */
const maxPeople = 200;

const weights = '{fields:["first_name^5","last_name^5","email^3","phone^2"]}';

interface Request {
  orgKey: string;
  /** A part of a name, an e-mail address or a phone number. */
  text: string;
  page: number;
}

/** Finds the households of the people whom a text matches, by name. */
export async function searchHouseholds(
  read: KioskRead,
  { orgKey, text, page }: Request,
): Promise<Page<PeopleHousehold>> {
  const people: ListBody<'profiles', PeopleProfile> = jsonOf(
    await search({
      ...read,
      getFromCache: false,
      domain: DOMAIN_PEOPLE,
      size: maxPeople,
      // stored phone numbers begin with the country code
      query: `${text}*|1${text}*`,
      queryOptions: weights,
      filterQuery: JSON.stringify({ org_key: orgKey, status: 'active' }),
    }),
  );
  // People without a household drop out: flatMap flattens their empty array away.
  const ids = (people._embedded?.profiles ?? []).flatMap(
    ({ _embedded }) => _embedded?.household?.id ?? [],
  );
  // Without ids there is nothing to look up, and a missing `next` ends the paging.
  if (!ids.length) return { items: [] };

  const { _embedded, total = 0 } = jsonOf(
    await PeopleService.GetHouseholds({
      ...read,
      headers: { 'Collection-Total': 'include' },
      filters: [
        ['id', [...new Set(ids)].join(',')],
        ['org_key', orgKey],
      ],
      includes: ['members'],
      sorts: ['name'],
      pages: [
        ['number', page],
        ['size', pageSize],
      ],
    }),
  );
  // With 31 households page 2 gives 30 < 31, so page 3 follows; there 45 < 31 fails and the list
  // ends. Without a total it ends at once.
  const hasMore = page * pageSize < total;
  return { items: _embedded?.households ?? [], next: hasMore ? page + 1 : undefined };
}

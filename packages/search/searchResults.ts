import { constructGroupSchedule } from '~/groups/groupSchedule';
import { pluralOf } from '~/service/buildUrl';

import { convertToListItem } from './listItems/convertToListItem';

interface Hit {
  /** "media-item", "tag:speaker", "group", "app", … */
  type?: string;
  id: string;
  fields?: Record<string, any>;
}

/** The response of a search. Beside the hits it has a list of resources for each type. */
interface HitsResponse {
  body?: { _embedded?: { hits?: Hit[]; [resources: string]: any } };
}

export interface SearchResult {
  type: string;
  /** When a group meets. */
  scheduleTitle: string;
  [field: string]: any;
}

/** Returns the resources of the hits, in the same order. */
export function extractSearchResults({ body }: HitsResponse): SearchResult[] {
  const { hits = [], ...resources } = body?._embedded ?? {};
  return hits.flatMap(hit => {
    if (!hit.type) return [];
    const type = hit.type.replace(/^tag:(?=topic$|speaker$)/, '');
    const found =
      type === 'app' ? hit : resources[pluralOf(type)]?.find(({ id }: Hit) => id === hit.id);
    const scheduleTitle = constructGroupSchedule(hit.fields ?? {});
    return found ? [{ ...found, type, scheduleTitle }] : [];
  });
}

/** Converts the response of a search to list items. */
export const parseSearchResults = (response: HitsResponse) =>
  extractSearchResults(response).map(result => convertToListItem(result, result.type));

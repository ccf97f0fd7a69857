import { findResourcesOfHits, type HitsBody } from '~/service/searchHits';

import { convertToListItem } from './convertToListItem';
import { constructGroupSchedule } from './groupSchedule';

export interface SearchResult {
  type: string;
  /** When a group meets. */
  scheduleTitle: string;
  [field: string]: any;
}

/** Returns the resources of the hits, in the same order. */
export const extractSearchResults = ({ body }: { body?: HitsBody }): SearchResult[] =>
  findResourcesOfHits(body).map(({ type, resource, fields }) => ({
    ...resource,
    type,
    scheduleTitle: constructGroupSchedule(fields),
  }));

/** Converts the response of a search to list items. */
export const parseSearchResults = (response: { body?: HitsBody }) =>
  extractSearchResults(response).map(result => convertToListItem(result, result.type));

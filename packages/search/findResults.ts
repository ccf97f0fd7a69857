import { jsonOf } from '~/kit/loading/jsonOf';
import type { Read } from '~/kit/loading/loader';
import type { ListItem } from '~/kit/rows/ListItem';
import { getPageCount } from '~/listItems/getPageCount';
import { parseSearchResults } from '~/listItems/searchResults';
import { type HitsRequest, search } from '~/service/SearchService';

export interface ResultPage {
  items: ListItem[];
  /** The number of items on all pages. */
  total: number;
  /** The number of the next page, if there is one. */
  next?: number;
}

export const toResultPage = (items: ListItem[], total: number, page: number): ResultPage => ({
  items,
  total,
  next: page < getPageCount(total) ? page + 1 : undefined,
});

/** Loads one page of search results. Rejects if the search fails. */
export async function findResults(
  request: HitsRequest & Read & { page: number },
): Promise<ResultPage> {
  const body = jsonOf(await search(request));
  const total: number = body.total ?? 0;
  // stored results may be old, so "none" is no answer
  if (request.getFromCache && !total) throw new Error('There are no stored results');
  const items = parseSearchResults({ body }).filter(({ title }) => title);
  return toResultPage(items, total, request.page);
}

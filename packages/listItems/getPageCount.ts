import { DEFAULT_PAGE_SIZE } from '~/service/searchDomains';

/** The number of pages for a number of results. At least 1. */
export const getPageCount = (total = 0, pageSize = DEFAULT_PAGE_SIZE) =>
  Math.max(1, Math.ceil(total / pageSize));

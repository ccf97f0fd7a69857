import { church } from './church';

/** The search of a church and its results, as in `/grace/search` and `/grace/speakers/Priya%20Nair`. */
const [, pathPrefix] =
  /^\/((?:u\/)?[^/]+)\/(?:search$|(?:media-items|topics|speakers|scriptures)\/[^/]+$)/.exec(
    location.pathname,
  ) ?? [];

/** The launch properties of the search, if this is one of its pages. */
export const searchProps = church &&
  pathPrefix && { appKey: church.id, rootAppKey: church.id, pathPrefix };

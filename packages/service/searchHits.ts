import { pluralOf } from './buildUrl';

interface Hit {
  /** "media-item", "tag:speaker", "group", "app", … */
  type?: string;
  id: string;
  fields?: Record<string, any>;
}

/** The body of a search's response. Beside the hits it has a list of resources for each type. */
export interface HitsBody {
  _embedded?: { hits?: Hit[]; [resources: string]: any };
}

interface FoundResource {
  type: string;
  resource: Record<string, any>;
  /** What the search itself knows about the resource. */
  fields: Record<string, any>;
}

/** Returns the resources of the hits, in the same order. */
export function findResourcesOfHits(body: HitsBody | undefined): FoundResource[] {
  const { hits = [], ...resources } = body?._embedded ?? {};
  return hits.flatMap(hit => {
    if (!hit.type) return [];
    const type = hit.type.replace(/^tag:(?=topic$|speaker$)/, '');
    const resource =
      type === 'app' ? hit : resources[pluralOf(type)]?.find(({ id }: Hit) => id === hit.id);
    return resource ? [{ type, resource, fields: hit.fields ?? {} }] : [];
  });
}

import type { Fixtures } from '../fixtures.ts';
import type { Resource } from '../http/collection.ts';
import type { ServiceRequest } from '../http/service.ts';

/** A possible search result. */
export interface Entry {
  type: string;
  id: string;
  /** The texts to search in and to sort by. */
  fields: Record<string, string | undefined>;
  /** More fields of the hit, in which nobody searches. */
  details?: Record<string, unknown>;
  /** The full resource, and the name of its list in the `_embedded` part of the response. */
  embedded?: [list: string, resource: Resource];
}

/** The filters of a search. Each domain applies those that it knows. */
export interface Scope {
  appKeys: string[];
  container: string | null;
  near?: { latitude: number; longitude: number; miles: number };
  tags?: string[];
  scriptures?: string[];
  /** The whole filter, for domains with filters of their own. */
  filter: Record<string, unknown>;
}

/** Something that can be searched. Returns all entries that pass the filters. */
export type Domain = (data: Fixtures, scope: Scope, request: ServiceRequest) => Entry[];

import type { Fixtures } from '../fixtures.ts';
import type { Resource } from '../http/collection.ts';

/** One thing that can be found. */
export interface Entry {
  type: string;
  id: string;
  /** Searched and sorted by. */
  fields: Record<string, string | undefined>;
  /** The list that brings the whole resource along, and the resource. */
  embedded?: [list: string, resource: Resource];
}

/** What a search is limited to. */
export interface Scope {
  appKeys: string[];
  container: string | null;
  near?: { latitude: number; longitude: number; miles: number };
  tags?: string[];
  scriptures?: string[];
}

/** Lists everything of one kind that lies in the scope. */
export type Domain = (data: Fixtures, scope: Scope) => Entry[];

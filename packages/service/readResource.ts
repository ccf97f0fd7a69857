import BaseService, { type GetOptions, type ServiceResponse } from './BaseService';
import { type Address, type AddressQuery, buildUrl } from './buildUrl';

/** What a service operation that reads takes: how to send the request, and what to ask for. */
export type ReadOptions = Pick<
  GetOptions,
  'token' | 'headers' | 'getFromCache' | 'signal' | 'skipCaching'
> &
  AddressQuery;

type Resource = Pick<Address, 'host' | 'resource' | 'id'> & Pick<GetOptions, 'skipTimestamp'>;

/** A response with a list of records, such as `{ _embedded: { sessions: [...] } }`. */
export interface ListBody<Name extends string, Item> {
  _embedded?: { [name in Name]?: Item[] };
  /** How many there are in all. Needs the request header "Collection-Total: include". */
  total?: number;
}

/** Reads a record, or a list of records if there is no `id`. */
export function readResource<Body>(
  { host, resource, id, skipTimestamp }: Resource,
  { token, headers, getFromCache, signal, skipCaching, ...query }: ReadOptions,
): Promise<ServiceResponse<Body>> {
  const url = buildUrl({ ...query, host, resource, id });
  return BaseService.Get({
    url,
    token,
    headers,
    getFromCache,
    signal,
    skipCaching,
    skipTimestamp,
  });
}

import { jsonOf } from '~/kit/loading/jsonOf';

import type { ListBody } from './readResource';
import type { ServiceResponse } from './ServiceResponse';

/**
 * Returns the list in a response. Throws after any other answer: a network can have JSON of its own, and
 * only the service can say that there is nothing in the list. It may leave out an empty list.
 */
export function listOf<Name extends string, Item>(
  name: Name,
  response: ServiceResponse<ListBody<Name, Item>>,
): Item[] {
  const body = jsonOf(response);
  const list = body._embedded?.[name];
  const isOfService = ['count', 'total', '_links'].some(field => field in body);
  if (!Array.isArray(list) && !isOfService) throw new Error('The response is not a list');
  return list ?? [];
}

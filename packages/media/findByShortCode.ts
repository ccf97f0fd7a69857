import { jsonOf } from '~/kit/loading/jsonOf';
import type { ServiceResponse } from '~/service/ServiceResponse';

/** Short codes have seven characters. In an address, the title follows. */
export const shortCodeOf = (id: string) => id.slice(0, 7);

interface Find {
  /** The name of the list in the response. */
  list: string;
  /** Reads the service, or the response that is stored on this device. */
  read(getFromCache: boolean): Promise<ServiceResponse>;
  getFromCache: boolean;
}

/**
 * Finds the published record of a short code, for a loader. Returns null if there is none. If the
 * service no longer lists the record, it returns the copy that is stored on this device.
 */
export async function findByShortCode<Found extends { status?: string }>({
  list,
  read,
  getFromCache,
}: Find): Promise<Found | null | undefined> {
  const recordIn = (body: ServiceResponse['body']): Found | undefined =>
    body?._embedded?.[list]?.[0];
  // read before the request, because the response replaces the stored copy
  const copy = recordIn((await read(true)).body);
  if (getFromCache) return copy;

  const found = recordIn(jsonOf(await read(false))) ?? copy;
  return found?.status === 'published' ? found : null;
}

/*
 * Builds the address of one `end-user` record from the id, filters and includes, and passes the
 * token, cache choice and signal on to `BaseService.Get`. The caller gets the whole response, in
 * which `_embedded` and its profiles may be absent.
 */
import { getEnvironment } from '~/kit/environment';
import BaseService, { type GetOptions } from '~/service/BaseService';
import { type AddressQuery, buildUrl } from '~/service/buildUrl';

interface EndUserBody {
  _embedded?: {
    /** The profiles of the user in the organisation. */
    profiles?: { id: string; first_name?: string; last_name?: string }[];
  };
}

type Options = Pick<GetOptions, 'token' | 'getFromCache' | 'signal'> &
  Pick<AddressQuery, 'filters' | 'includes'> & { id: string };

/** The account of the signed-in user. */
export const EndUserService = {
  GetEUA({ id, filters, includes, ...options }: Options) {
    const host = getEnvironment().euaService;
    const url = buildUrl({ host, resource: 'end-user', id, filters, includes });
    return BaseService.Get<EndUserBody>({ url, ...options });
  },
};

import { getEnvironment } from '~/kit/environment';

import BaseService, { type GetOptions } from './BaseService';
import { type AddressQuery, buildUrl } from './buildUrl';

/** A person of an organisation. */
export interface PeopleProfile {
  id: string;
  org_key?: string;
  first_name?: string;
  last_name?: string;
  email?: string;
  _embedded?: {
    /** Needs the include "address". */
    address?: {
      street?: string;
      street2?: string;
      city?: string;
      state?: string;
      postal_code?: string;
      country?: string;
    };
  };
}

type Read = Pick<GetOptions, 'token' | 'getFromCache' | 'signal'> & AddressQuery & { id: string };

const urlOf = (query: AddressQuery & { id: string }) =>
  buildUrl({ host: getEnvironment().peopleService, resource: 'profiles', ...query });

/** The people of an organisation. */
export const PeopleService = {
  GetProfile: ({ token, getFromCache, signal, ...query }: Read) =>
    BaseService.Get<PeopleProfile>({ url: urlOf(query), token, getFromCache, signal }),

  /** `body` has only the fields to change. */
  UpdateProfile: ({
    id,
    body,
    token,
  }: Pick<Read, 'id' | 'token'> & { body: Partial<PeopleProfile> }) =>
    BaseService.Patch<PeopleProfile>({ url: urlOf({ id }), token, data: body }),
};

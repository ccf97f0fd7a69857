import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import BaseService from '~/service/BaseService';
import { type AddressQuery, buildUrl } from '~/service/buildUrl';

import { credentials, toListResult, toResult } from './ChatService';

function read(resource: string, query: AddressQuery & { id?: string }) {
  const url = buildUrl({ host: getEnvironment().mediaService, resource, ...query });
  return BaseService.Get({ url, authProviderId: QUENTERRA_AUTH_PROVIDER_ID, ...credentials() });
}

/** The platform's media service, for the signed-in user of the chat. Requests never reject. */
export const MediaService = {
  getFiltered: async (resource: string, filters: [key: string, value: string][]) =>
    toListResult(await read(resource, { filters })),

  /** The id may come from a message. */
  getOne: async (resource: string, id: string) =>
    toResult(await read(resource, { id: encodeURIComponent(id) })),
};

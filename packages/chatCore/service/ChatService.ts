import debug from 'debug';

import BaseService, { type ServiceResponse } from '~/service/BaseService';
import { buildUrl } from '~/service/buildUrl';
import { isGone } from '~/service/ServiceResponse';

import { getSystemState } from '../store/chatStore';

const log = debug('keld:messaging:service:ChatService');

type Filters = [key: string, value: string][];

/** The response of the platform's chat service. Only a success has `data`. */
export interface ChatServiceResult<Data = any> {
  /** 0 if there was no response. */
  status: number;
  data?: Data;
  meta?: { count?: number; total?: number };
  /** Why the request failed. */
  message?: string;
  /** Set if a network has answered in the service's place. */
  isFromNetwork?: boolean;
}

export const isSuccess = ({ status }: ChatServiceResult) => [200, 201, 204].includes(status);

function failure(response: ServiceResponse): ChatServiceResult {
  const { status = 0, errors, errorBody, isFromNetwork } = response;
  const message = errors ? errors[0]?.detail : errorBody && JSON.stringify(errorBody);
  return { status, message, ...(isFromNetwork && { isFromNetwork }) };
}

export const toResult = (response: ServiceResponse): ChatServiceResult =>
  isSuccess({ status: response.status ?? 0 })
    ? { meta: {}, status: response.status!, data: response.body }
    : failure(response);

export function toListResult(response: ServiceResponse): ChatServiceResult {
  const result = toResult(response);
  const { count, total, _embedded } = response.body ?? {};
  return result.meta ? { ...result, meta: { count, total }, data: _embedded } : result;
}

const urlOf = (resource: string, id?: string, filters?: Filters) =>
  buildUrl({ host: getSystemState().environment, resource, id, filters });

export const credentials = (token?: string) => {
  const { appKey, accessToken } = getSystemState();
  return { appKey, token: token || accessToken };
};

/**
 * Channels, members and invitations at the platform's chat service, for the signed-in user. The id of
 * a channel is its url. Requests resolve to a result, also when they fail.
 */
export const ChatService = {
  /** Rejects without a request if there is no token. */
  async getFiltered(resource: string, filters: Filters, appKey?: string, token?: string) {
    const own = credentials(token);

    if (!own.token) throw { status: 401, message: 'Unauthorized: no token provided' };
    const options = { ...own, appKey: appKey || own.appKey };
    return toListResult(
      await BaseService.Get({ url: urlOf(resource, undefined, filters), ...options }),
    );
  },

  getOne: async (resource: string, id: string, filters?: Filters) =>
    toResult(await BaseService.Get({ url: urlOf(resource, id, filters), ...credentials() })),

  /** Sends the request again if there was no response. */
  async patch(resource: string, id: string, data: object, token?: string) {
    const url = urlOf(resource, id);
    log('patch', url);
    const request = { url, data, ...credentials(token) };
    const result = toResult(await BaseService.Patch(request));
    return result.status ? result : toResult(await BaseService.Patch(request));
  },

  post: async (resource: string, data: object, id = '') =>
    toResult(await BaseService.Post({ url: urlOf(resource, id), data, ...credentials() })),

  /** Sends the request again if there was no response. A 404 then means that the first one has worked. */
  async delete(resource: string, id: string) {
    const options = { url: urlOf(resource, id), ...credentials() };
    const result = toResult(await BaseService.Delete(options));
    if (result.status) return result;
    const repeated = await BaseService.Delete(options);
    return isGone(repeated) ? { status: 204 } : toResult(repeated);
  },
};

/*
 * Reads one live stream by its id from the host that the environment names as `liveService`. It
 * hands on the answer of `readAsGuest` as it is, so callers check `ok` and `status` themselves.
 */
import debug from 'debug';

import { getEnvironment } from '~/kit/environment';
import { buildUrl } from '~/service/buildUrl';
import { readAsGuest } from '~/service/readAsGuest';
import type { ServiceResponse } from '~/service/ServiceResponse';

import type { Broadcast } from '../mediaRecords';

/** Live streams and their status. */
export const BroadcastService = {
  getOne({
    id,
    signal,
  }: {
    id: string;
    signal?: AbortSignal;
  }): Promise<ServiceResponse<Broadcast>> {
    debug('umo:service:BroadcastService:Core:GetOne')('GetOne');
    const url = buildUrl({ host: getEnvironment().liveService, resource: 'broadcasts', id });
    return readAsGuest({ url, signal });
  },
};

/*
 * Lists, creates, changes and deletes the periods by requests through `BaseService`. Each method
 * gets its address from `urlOf` and hands back the promise of `BaseService` as it is, so nothing
 * here looks at the outcome.
 */
import { getEnvironment } from '~/kit/environment';

import BaseService, { type GetOptions } from './BaseService';
import { buildUrl } from './buildUrl';
import type { ServiceResponse } from './ServiceResponse';

/** A period in which a volunteer can't serve. */
export interface Unavailability {
  id: string;
  /** ISO 8601. */
  start_at: string;
  end_at: string;
  reason?: string | null;
}

export interface UnavailabilitiesBody {
  count?: number;
  _embedded?: { unavailabilities?: Unavailability[] };
}

type Body = Omit<Unavailability, 'id'>;

/**
 * Without an id, or with an empty one, `buildUrl` adds no last segment, and this is the address of
 * the whole list.
 */
const urlOf = (id?: string) =>
  buildUrl({ host: getEnvironment().zedozProxyService, resource: 'unavailabilities', id });

/** The volunteer's unavailable periods in the church's own scheduling system. */
export const UnavailabilitiesService = {
  GetAll: (
    read: Pick<GetOptions, 'token' | 'getFromCache' | 'signal'>,
  ): Promise<ServiceResponse<UnavailabilitiesBody>> =>
    BaseService.Get({ ...read, url: urlOf(), skipTimestamp: true }),

  // The profile is set after the body is spread, so it replaces any `_embedded` of the body. An
  // update sends the body alone.
  CreateUnavailability: ({
    profileId,
    body,
    token,
  }: {
    profileId: string;
    body: Body;
    token: string;
  }) =>
    BaseService.Post({
      url: urlOf(),
      token,
      data: { ...body, _embedded: { profile: { id: profileId } } },
    }),

  UpdateUnavailability: ({ id, body, token }: { id: string; body: Body; token: string }) =>
    BaseService.Put({ url: urlOf(id), token, data: body }),

  DeleteUnavailability: ({ id, token }: { id: string; token: string }) =>
    BaseService.Delete({ url: urlOf(id), token }),
};

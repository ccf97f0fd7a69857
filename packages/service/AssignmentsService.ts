import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import BaseService, { type GetOptions } from './BaseService';
import { buildUrl } from './buildUrl';
import type { ServiceResponse } from './ServiceResponse';

/** A request to a volunteer to serve at an event. */
export interface Assignment {
  id: string;
  /** "unknown" until the volunteer has confirmed or denied. */
  confirmation_status: 'unknown' | 'confirmed' | 'denied';
  confirmation_reason?: string;
  /** The team and the role in which the volunteer serves. */
  team?: string;
  position?: string;
  _embedded?: {
    'zedoz-event'?: {
      id: string;
      title: string;
      start_at: string;
      end_at?: string;
      _links?: { image?: { href?: string } };
    };
    /** The person who serves: the user, or a member of their household. */
    profile?: { first_name?: string; _embedded?: { 'end-user'?: { id: string } } };
  };
}

interface AssignmentsBody {
  _embedded?: { assignments?: Assignment[] };
}

interface Confirmation {
  confirmation_status: 'confirmed' | 'denied';
  /** The reason for "denied", or an empty string. */
  confirmation_reason: string;
}

/** The assignments in the church's own scheduling system. Needs the token of the volunteer. */
export const AssignmentsService = {
  getAll({
    token,
    includes,
    getFromCache,
    signal,
  }: Pick<GetOptions, 'token' | 'getFromCache' | 'signal'> & { includes: string[] }): Promise<
    ServiceResponse<AssignmentsBody>
  > {
    debug('umo:service:AssignmentsService:Core:GetAll')('GetAll');
    const host = getEnvironment().zedozProxyService;
    const url = buildUrl({ host, resource: 'assignments', includes });
    return BaseService.Get({ url, token, getFromCache, signal, skipTimestamp: true });
  },

  updateConfirmationStatus({ id, body, token }: { id: string; body: Confirmation; token: string }) {
    const host = getEnvironment().zedozProxyService;
    const url = buildUrl({ host, resource: 'assignments', id: `${id}/response` });
    return BaseService.Patch({ url, token, data: body });
  },
};

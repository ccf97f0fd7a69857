import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import BaseService, { type GetOptions } from './BaseService';
import { buildUrl } from './buildUrl';
import type { ServiceResponse } from './ServiceResponse';

/** One time that a volunteer is asked to serve. */
export interface Assignment {
  id: string;
  /** "unknown" until the volunteer has answered. */
  confirmation_status: 'unknown' | 'confirmed' | 'denied';
  confirmation_reason?: string;
  /** Where and as what they serve. */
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
    /** Who serves: also somebody of the volunteer's household. */
    profile?: { first_name?: string; _embedded?: { 'end-user'?: { id: string } } };
  };
}

interface AssignmentsBody {
  _embedded?: { assignments?: Assignment[] };
}

interface Answer {
  confirmation_status: 'confirmed' | 'denied';
  /** Why they can't; empty when they don't say. */
  confirmation_reason: string;
}

/** Who serves when, in the church's own system. The token is the volunteer's. */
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

  updateConfirmationStatus({ id, body, token }: { id: string; body: Answer; token: string }) {
    const url = `${getEnvironment().zedozProxyService}/assignments/${id}/response`;
    return BaseService.Patch({ url, token, data: body });
  },
};

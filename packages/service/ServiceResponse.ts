import { isNetworkAnswer, isNotFound } from '~/kit/utilities/failures';

import type { HeaderRecord } from './headers';
import type { Renewal } from './refusedToken';
import type { HttpError } from './request';

/**
 * The result of a request. A failed request doesn't throw, but returns `ok: false`. Always compare
 * with false, because a successful write has no `ok`. `handleHttpErrorResponse` returns the reason
 * in the service's own words: show it to users only for a 4xx status.
 */
export interface ServiceResponse<Body = any> {
  /** 0 when there was no response. Absent when nothing was cached. */
  status?: number;
  ok?: boolean;
  body?: Body;
  headers?: HeaderRecord;
  /** The reason for a failure, for the log. */
  message?: string;
  errors?: { detail?: string; [field: string]: unknown }[];
  /** The JSON body of an error response. */
  errorBody?: any;
  /**
   * Set if a network has answered in the service's place, such as a school's filter. Its status means
   * nothing, so ask what a failure means with the functions of `kit/utilities/failures.ts`.
   */
  isFromNetwork?: boolean;
  /** Set if the service has refused the user's token. */
  renewal?: Renewal;
}

export const handleSuccess = <Body>(
  response?: { status: number; body: Body } | null,
): ServiceResponse<Body> =>
  response ? { status: response.status, ok: true, body: response.body } : { ok: true };

export function handleError({ response, message }: Partial<HttpError>): ServiceResponse<never> {
  if (!response) return { status: 0, ok: false, message };
  const { status, headers, data, text } = response;
  const errorBody = data && typeof data === 'object' ? data : undefined;
  const errors = Array.isArray(errorBody?.errors) ? errorBody.errors : undefined;
  return {
    status,
    ok: false,
    message: errors?.[0]?.detail || message,
    ...(errors && { errors }),
    ...(errorBody && { errorBody }),
    ...(isNetworkAnswer(status, text) && { isFromNetwork: true }),
    headers,
  };
}

export const isHttpErrorResponse = (response: unknown) =>
  (response as ServiceResponse | null | undefined)?.ok === false;

/** Whether a service has saved something. A 204 to a save means that it has refused it. */
export const isSaved = ({ status }: ServiceResponse) => status === 200 || status === 201;

/** Whether something is deleted. After a 404 of the service, it was deleted before. */
export const isGone = (response: ServiceResponse) =>
  response.status === 200 || response.status === 204 || isNotFound(response);

/**
 * Whether there is no response of the service itself. From 501 on, a server on the way has answered in
 * its place, and the service may still be busy with the request.
 */
export const isLost = ({ status, isFromNetwork }: ServiceResponse) =>
  status === 0 || status! > 500 || Boolean(isFromNetwork);

/** Whether the service may have done what was asked, although it didn't say so. */
export const mayBeDone = (response: ServiceResponse) => isLost(response) || response.status === 500;

/** For answers that are of no use without their record. */
export const hasBody = ({ body }: ServiceResponse) => Boolean(body);

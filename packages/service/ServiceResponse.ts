import type { HeaderRecord } from './headers';
import type { Renewal } from './refusedToken';
import { type HttpError, isWebPage } from './request';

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
   * Set if the body of an error response is a web page. It may come from a network in the service's
   * place, such as a school's filter: delete nothing and sign nobody out because of its status.
   */
  isWebPage?: boolean;
  /** Set if the service has refused the user's token. */
  renewal?: Renewal;
}

export const handleSuccess = <Body>(
  response?: { status: number; body: Body } | null,
): ServiceResponse<Body> =>
  response ? { status: response.status, ok: true, body: response.body } : { ok: true };

export function handleError({ response, message }: Partial<HttpError>): ServiceResponse<never> {
  if (!response) return { status: 0, ok: false, message };
  const { status, headers, data } = response;
  const errorBody = data && typeof data === 'object' ? data : undefined;
  const errors = Array.isArray(errorBody?.errors) ? errorBody.errors : undefined;
  return {
    status,
    ok: false,
    message: errors?.[0]?.detail || message,
    ...(errors && { errors }),
    ...(errorBody && { errorBody }),
    ...(isWebPage(data) && { isWebPage: true }),
    headers,
  };
}

export const isHttpErrorResponse = (response: unknown) =>
  (response as ServiceResponse | null | undefined)?.ok === false;

const hasStatus =
  (...statuses: number[]) =>
  ({ status }: ServiceResponse) =>
    statuses.includes(status!);

/** Whether a service has saved something. A 204 to a save means that it has refused it. */
export const isSaved = hasStatus(200, 201);

/** Whether something is deleted. After a 404 of the service, it was deleted before. */
export const isGone = ({ status, isWebPage }: ServiceResponse) =>
  [200, 204, 404].includes(status!) && !isWebPage;

/** Whether a service has refused access. */
export const isRefused = hasStatus(401, 403);

/** Whether the same request would fail again: there is no access, or no such record. */
export const isFinal = hasStatus(401, 403, 404);

/**
 * Whether there is no response of the service itself. From 501 on, a server on the way has answered in
 * its place, and the service may still be busy with the request.
 */
export const isLost = ({ status }: ServiceResponse) => status === 0 || status! > 500;

/** Whether the service may have done what was asked, although it didn't say so. */
export const mayBeDone = (response: ServiceResponse) => isLost(response) || response.status === 500;

/** For answers that are of no use without their record. */
export const hasBody = ({ body }: ServiceResponse) => Boolean(body);

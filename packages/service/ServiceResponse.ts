import type { HeaderRecord } from './headers';
import type { HttpError } from './request';

/**
 * How a request ended. Nothing throws for a failure: test for `ok` being false, since a write that
 * succeeded has no `ok`. To tell people what went wrong, use `handleHttpErrorResponse`.
 */
export interface ServiceResponse<Body = any> {
  /** 0 when no answer came. Absent when a cache had nothing to serve. */
  status?: number;
  ok?: boolean;
  body?: Body;
  headers?: HeaderRecord;
  /** Why it failed, for the log: the service's own words or ours. */
  message?: string;
  errors?: { detail?: string; [field: string]: unknown }[];
  /** The document with which the service refused. */
  errorBody?: any;
}

export const handleSuccess = <Body>(
  answer?: { status: number; body: Body } | null,
): ServiceResponse<Body> =>
  answer ? { status: answer.status, ok: true, body: answer.body } : { ok: true };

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
    headers,
  };
}

export const isHttpErrorResponse = (response: unknown) =>
  (response as ServiceResponse | null | undefined)?.ok === false;

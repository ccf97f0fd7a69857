import { handleHttpErrorResponse, type ServiceError } from '../utilities/failures';

/** What a loader throws. The hooks return `failure` to the screen. */
export class LoadError extends Error {
  constructor(
    readonly failure: ServiceError,
    /** For the log. */
    message?: string,
  ) {
    super(message ?? `Loading failed with status ${failure.status}`);
  }
}

/** The fields of a `ServiceResponse` that are used here. The kit can't import the services. */
interface ResponseFields {
  /** False when the request failed. */
  ok?: boolean;
  status?: number;
  body?: unknown;
  errorBody?: unknown;
  message?: string;
}

/**
 * Returns the body of a service's response, or throws a `LoadError` if the request failed. The body
 * may still be empty, or the sign-in page of a public network: check the part that you need.
 */
export function bodyOf<Given extends ResponseFields>(response: Given): Given['body'] {
  if (response.ok === false)
    throw new LoadError(handleHttpErrorResponse(response), response.message);
  return response.body;
}

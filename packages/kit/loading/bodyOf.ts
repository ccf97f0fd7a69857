import { handleHttpErrorResponse, type ServiceError } from '../utilities/errorBodies';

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

/** The part of a `ServiceResponse` that counts here. */
interface Answer {
  /** False when it failed. */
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
export function bodyOf<Given extends Answer>(answer: Given): Given['body'] {
  if (answer.ok === false) throw new LoadError(handleHttpErrorResponse(answer), answer.message);
  return answer.body;
}

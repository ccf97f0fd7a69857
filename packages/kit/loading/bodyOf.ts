import { handleHttpErrorResponse, type ServiceError } from '../utilities/errorBodies';

/** Thrown by a loader. The hooks hand `failure` to the screen. */
export class LoadError extends Error {
  constructor(
    readonly failure: ServiceError,
    /** For the log. */
    message?: string,
  ) {
    super(message ?? `Loading failed with status ${failure.status}`);
  }
}

/** As the services answer. */
interface Answer {
  /** False when it failed. */
  ok?: boolean;
  status?: number;
  body?: unknown;
  errorBody?: unknown;
  message?: string;
}

/**
 * The body of a service's answer. Throws if the request failed. The body may still be empty, or the
 * sign-in page of a public network, so a loader checks the part that it needs.
 */
export function bodyOf<Given extends Answer>(answer: Given): Given['body'] {
  if (answer.ok === false) throw new LoadError(handleHttpErrorResponse(answer), answer.message);
  return answer.body;
}

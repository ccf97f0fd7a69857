import { wait } from '~/kit/utilities/wait';

import { type HeaderRecord, headerOf } from './headers';

/** Messages of the errors that the requests for a kiosk's tokens throw. Callers compare them. */
export const REQUEST_ERROR = {
  AUTHORIZATION: 'Authorization error',
  BAD_REQUEST: 'Bad request',
  NO_INTERNET: 'Unable to connect to the internet',
  NOT_FOUND: 'Not found',
  TOO_MANY_REQUESTS: 'Too many requests',
  SERVER_ERROR: 'Server error',
} as const;

const errorsByStatus: Record<number, string> = {
  0: REQUEST_ERROR.NO_INTERNET,
  400: REQUEST_ERROR.BAD_REQUEST,
  401: REQUEST_ERROR.AUTHORIZATION,
  403: REQUEST_ERROR.AUTHORIZATION,
  404: REQUEST_ERROR.NOT_FOUND,
};

/** Throws one of the errors above if the request has failed. */
export function validateResponse(status = 0, headers?: HeaderRecord) {
  const message = errorsByStatus[status];
  if (message) throw new Error(message);
  if (status === 429)
    throw new Error(`${REQUEST_ERROR.TOO_MANY_REQUESTS}:${headerOf(headers, 'retry-after') ?? ''}`);
  if (status >= 500 && status < 600) throw new Error(REQUEST_ERROR.SERVER_ERROR);
}

export const shouldRetryRequest = ({ message }: Error) =>
  message === REQUEST_ERROR.SERVER_ERROR ||
  message === REQUEST_ERROR.NO_INTERNET ||
  message.includes(REQUEST_ERROR.TOO_MANY_REQUESTS);

/** How long the service asks us to wait. Undefined if it doesn't say so in seconds. */
export function getRetryAfterMsec({ message }: Error) {
  if (!message.includes(REQUEST_ERROR.TOO_MANY_REQUESTS)) return undefined;
  const seconds = parseFloat(message.split(':')[1] ?? '1');
  return Number.isNaN(seconds) ? undefined : Math.round(seconds * 1000);
}

const retries = 2;
const waitMs = 1000;

/** Sends a request up to three times, as long as it fails in a way that may pass. */
export async function attemptRequest<Result>(request: () => Promise<Result>): Promise<Result> {
  for (let failures = 0; ; failures++) {
    try {
      return await request();
    } catch (error) {
      if (failures === retries || !shouldRetryRequest(error as Error)) throw error;
      const ms = getRetryAfterMsec(error as Error) ?? waitMs;
      await wait(ms);
    }
  }
}

/** Whether a request has failed for want of a connection, and not because it was refused. */
export const isLostConnection = (error: unknown) =>
  (error as Error).message === REQUEST_ERROR.NO_INTERNET;

import { STATUS_CODES } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';

import { errorResponse, type ServiceResponse } from '../http/service.ts';

/** A simulated failure. It applies to the next requests that match `method` and `path`. */
export interface Fault {
  /** Default: any method. */
  method?: string;
  /** The full path without the query. `*` matches any text. */
  path: string;
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  delayMs?: number;
  /** Closes the connection without a response. */
  drop?: boolean;
  /**
   * The service handles the request, and only then the fault changes the response. With `drop` or a
   * status such as 504, a gift is charged, but the app can't know it.
   */
  actsFirst?: boolean;
  /** The number of requests to apply this to. Default: all, until `DELETE /_control/faults`. */
  times?: number;
}

type Check = [test: (value: unknown) => boolean, expected: string];

const checks: { [Field in keyof Fault]-?: Check } = {
  method: [value => typeof value === 'string', 'a method, such as "GET"'],
  path: [value => typeof value === 'string' && /^[/*]/.test(value), 'a path, such as "/media/*"'],
  status: [value => isInteger(value) && value >= 200 && value <= 599, 'a status from 200 to 599'],
  body: [() => true, 'anything'],
  headers: [
    value => isRecord(value) && Object.values(value).every(text => typeof text === 'string'),
    'an object whose values are strings',
  ],
  delayMs: [value => isInteger(value) && value >= 0, 'a number of milliseconds'],
  drop: [value => typeof value === 'boolean', 'true or false'],
  actsFirst: [value => typeof value === 'boolean', 'true or false'],
  times: [value => isInteger(value) && value > 0, 'a number above 0'],
};

const isInteger = (value: unknown): value is number => Number.isInteger(value);
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Validates the body of a request. Throws an error that names the invalid field. */
export function readFault(body: unknown): Fault {
  if (!isRecord(body)) throw new Error('A fault must be a JSON object with at least a "path".');
  if (body.path === undefined) throw new Error('The fault needs a "path".');
  for (const [field, value] of Object.entries(body)) {
    if (!Object.hasOwn(checks, field))
      throw new Error(`Unknown field "${field}". Use: ${Object.keys(checks).join(', ')}.`);
    const [test, expected] = checks[field as keyof Fault];
    if (!test(value)) throw new Error(`"${field}" must be ${expected}.`);
  }
  return { ...body } as unknown as Fault;
}

/** Returns the oldest fault that matches, and removes it after the last of its `times`. */
export function takeFault(faults: Fault[], method: string, path: string): Fault | undefined {
  const fault = faults.find(
    candidate =>
      (!candidate.method || candidate.method.toUpperCase() === method) &&
      matches(candidate.path, path),
  );
  if (fault?.times !== undefined && --fault.times === 0) faults.splice(faults.indexOf(fault), 1);
  return fault;
}

/** Whether a path matches the `path` of a fault. */
export function matches(pattern: string, path: string): boolean {
  const parts = pattern.split('*').map(part => part.replace(/[.+?^${}()|[\]\\]/g, '\\$&'));
  return new RegExp(`^${parts.join('.*')}$`).test(path);
}

/**
 * Returns the response that a fault leads to, or how the connection is lost. A fault without
 * `status` and `body` keeps the normal response, and only delays it or adds headers.
 */
export async function applyFault(
  fault: Fault,
  getNormalResponse: () => ServiceResponse,
): Promise<ServiceResponse | 'drop' | 'cut off'> {
  const earlyResponse = fault.actsFirst && getNormalResponse();
  if (fault.delayMs) await wait(fault.delayMs, undefined, { ref: false });
  if (fault.drop) return fault.actsFirst ? 'cut off' : 'drop';

  const { status = 200, body, headers } = fault;
  if (fault.status === undefined && body === undefined) {
    const response = earlyResponse || getNormalResponse();
    return { ...response, headers: { ...response.headers, ...headers } };
  }
  if (body === undefined && status >= 400)
    return errorResponse(status, STATUS_CODES[status] ?? 'Error', headers);
  return { status, body, headers };
}

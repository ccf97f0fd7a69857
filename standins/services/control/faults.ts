import { STATUS_CODES } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';

import { type Answer, errorAnswer } from '../http/service.ts';

/** What the next matching requests meet instead of, or on the way to, their answer. */
export interface Fault {
  method?: string;
  /** A whole path, without its query. `*` stands for anything. */
  path: string;
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  delayMs?: number;
  /** Closes the connection without an answer. */
  drop?: boolean;
  /** How many requests it lasts for. Without it, until the faults are removed. */
  times?: number;
}

const checks: { [Field in keyof Fault]-?: [test: (value: unknown) => boolean, wanted: string] } = {
  method: [value => typeof value === 'string', 'a method, such as "GET"'],
  path: [value => typeof value === 'string' && /^[/*]/.test(value), 'a path, such as "/media/*"'],
  status: [value => isWhole(value) && value >= 200 && value <= 599, 'a status from 200 to 599'],
  body: [() => true, 'anything'],
  headers: [
    value => isRecord(value) && Object.values(value).every(text => typeof text === 'string'),
    'a record of texts',
  ],
  delayMs: [value => isWhole(value) && value >= 0, 'a number of milliseconds'],
  drop: [value => typeof value === 'boolean', 'true or false'],
  times: [value => isWhole(value) && value > 0, 'a number above 0'],
};

const isWhole = (value: unknown): value is number => Number.isInteger(value);
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Throws an error that says what is wrong. */
export function readFault(body: unknown): Fault {
  if (!isRecord(body)) throw new Error('A fault is a JSON record with at least a "path".');
  if (body.path === undefined) throw new Error('The fault needs a "path".');
  for (const [field, value] of Object.entries(body)) {
    if (!Object.hasOwn(checks, field))
      throw new Error(`A fault has no "${field}". It has: ${Object.keys(checks).join(', ')}.`);
    const [test, wanted] = checks[field as keyof Fault];
    if (!test(value)) throw new Error(`"${field}" must be ${wanted}.`);
  }
  return { ...body } as unknown as Fault;
}

/** Of several that match, the one added first counts, until its `times` are used up. */
export function takeFault(faults: Fault[], method: string, path: string): Fault | undefined {
  const fault = faults.find(
    candidate =>
      (!candidate.method || candidate.method.toUpperCase() === method) &&
      matches(candidate.path, path),
  );
  if (fault?.times !== undefined && --fault.times === 0) faults.splice(faults.indexOf(fault), 1);
  return fault;
}

function matches(pattern: string, path: string): boolean {
  const parts = pattern.split('*').map(part => part.replace(/[.+?^${}()|[\]\\]/g, '\\$&'));
  return new RegExp(`^${parts.join('.*')}$`).test(path);
}

/**
 * Lets the fault happen. Without a status or a body of its own the request gets
 * its normal answer, late when there is a delay, and with the fault's headers.
 */
export async function answerThroughFault(
  fault: Fault,
  normalAnswer: () => Answer,
): Promise<Answer | 'drop'> {
  if (fault.delayMs) await wait(fault.delayMs, undefined, { ref: false });
  if (fault.drop) return 'drop';

  const { status = 200, body, headers } = fault;
  if (fault.status === undefined && body === undefined) {
    const answer = normalAnswer();
    return { ...answer, headers: { ...answer.headers, ...headers } };
  }
  if (body === undefined && status >= 400)
    return errorAnswer(status, STATUS_CODES[status] ?? 'Error', headers);
  return { status, body, headers };
}

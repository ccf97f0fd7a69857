import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { LoadError } from '~/kit/loading/bodyOf';
import { within } from '~/kit/utilities/within';
import type { CheckIn } from '~/service/CheckInService';
import { isSaved, mayBeDone, type ServiceResponse } from '~/service/ServiceResponse';

export type NewCheckIn = Omit<CheckIn, 'id'>;

interface Request {
  records: NewCheckIn[];
  send(records: NewCheckIn[]): Promise<ServiceResponse<CheckIn[]>>;
  /** The check-ins of those people who are at the event now. Rejects if the service can't tell. */
  findCurrent(endUserIds: string[]): Promise<CheckIn[]>;
}

export interface Result {
  /** Check-ins whose response was lost before. Their labels have never been printed. */
  recovered: CheckIn[];
  created: CheckIn[];
  /** Why the others aren't checked in. */
  failure?: ServiceResponse;
}

/** Writes have no time limit of their own. */
const timeoutMs = 30_000;

/** After this time, no service still works on a request. */
const longestRequestMs = 120_000;

/**
 * The requests whose responses haven't come, by event and person. The service may have checked these
 * people in, or may still do it.
 */
const unclear = new Map<string, Promise<unknown>>();

const keyOf = (record: NewCheckIn) => `${record._embedded?.event?.id} ${endUserIdOf(record)}`;

const adultOf = ({ _embedded }: NewCheckIn) => _embedded?.['by-end-user']?.id;

/**
 * Whether a check-in may have come from the request with this record. Another adult may have brought the
 * child, and the code is theirs.
 */
const isFrom = (record: NewCheckIn, checkIn: CheckIn) =>
  endUserIdOf(record) === endUserIdOf(checkIn) &&
  (!adultOf(record) || !adultOf(checkIn) || adultOf(record) === adultOf(checkIn));

/** Whether this kiosk has sent somebody's check-in, and doesn't know what has become of it. */
export const isUnclear = (eventId: string, endUserId?: string) =>
  unclear.has(`${eventId} ${endUserId}`);

/**
 * Checks people in, but nobody twice. Another kiosk may have been faster, and so may an earlier request
 * of this one, so it first asks who is there.
 */
export async function checkInOnce({ records, send, findCurrent }: Request): Promise<Result> {
  const result: Result = { recovered: [], created: [] };
  const find = (records: NewCheckIn[]) => findCurrent(records.map(endUserIdOf) as string[]);

  // while a request is on its way, nobody can tell what will come of it
  const earlier = records.flatMap(record => unclear.get(keyOf(record)) ?? []);
  const areEnded = await within(
    timeoutMs,
    Promise.all(earlier).then(() => true),
  );
  if (!areEnded) return { ...result, failure: noResponse };

  let missing = records;
  try {
    const present = await find(records);
    const isPresent = (record: NewCheckIn) =>
      present.some(other => endUserIdOf(other) === endUserIdOf(record));
    missing = records.filter(record => !isPresent(record));
    const cleared = records.filter(record => isPresent(record) && unclear.delete(keyOf(record)));
    result.recovered = present.filter(checkIn => cleared.some(record => isFrom(record, checkIn)));
  } catch (error) {
    return { ...result, failure: failureOf(error) };
  }
  if (!missing.length) return result;

  const request = send(missing);
  const end = within(longestRequestMs, request);
  for (const record of missing) unclear.set(keyOf(record), end);
  const response = (await within(timeoutMs, request)) ?? noResponse;
  if (isSaved(response) && Array.isArray(response.body)) result.created = response.body;
  else if (mayHaveWorked(response)) {
    const found = await find(missing).catch(() => []);
    // a request checks in everybody or nobody: if only some are there, another kiosk was faster
    const areOurs = found.every(checkIn => missing.some(record => isFrom(record, checkIn)));
    if (found.length === missing.length && areOurs) result.created = found;
  }
  const isClear = result.created.length > 0 || !mayHaveWorked(response);
  if (isClear) for (const record of missing) unclear.delete(keyOf(record));

  return result.created.length ? result : { ...result, failure: response };
}

/** Whether the service may have checked people in, although it doesn't name them. */
const mayHaveWorked = (response: ServiceResponse) => response.status! < 300 || mayBeDone(response);

const noResponse: ServiceResponse = { status: 0, ok: false };

const failureOf = (error: unknown): ServiceResponse =>
  error instanceof LoadError ? { ...error.failure, ok: false } : noResponse;

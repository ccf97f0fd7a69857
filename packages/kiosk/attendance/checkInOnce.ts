import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { LoadError } from '~/kit/loading/bodyOf';
import { wait } from '~/kit/utilities/wait';
import { within } from '~/kit/utilities/within';
import type { CheckIn } from '~/service/CheckInService';
import { isSaved, mayBeDone, type ServiceResponse } from '~/service/ServiceResponse';

export type NewCheckIn = Omit<CheckIn, 'id'>;

interface Request {
  records: NewCheckIn[];
  send(records: NewCheckIn[]): Promise<ServiceResponse<CheckIn[]>>;
  /** Ends check-ins. */
  undo(checkIns: CheckIn[]): Promise<ServiceResponse>;
  /**
   * The check-ins of those people who are at the event now, oldest first. Rejects if the service can't
   * tell.
   */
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

/** Shorter than `timeoutMs`, so that the next press can wait for it. */
const lateMs = 25_000;

/** After this time, no service still works on a request, and the family has gone elsewhere. */
const longestRequestMs = 120_000;

/** A request whose response hasn't come. The service may have done it, or may still do it. */
interface UnclearRequest {
  record: NewCheckIn;
  end: Promise<unknown>;
  /** When the family has last tried to check this person in. */
  triedAt: number;
}

/** By event and person. */
const unclear = new Map<string, UnclearRequest>();

const keyOf = ({ _embedded }: NewCheckIn) =>
  `${_embedded?.event?.id} ${_embedded?.['end-user']?.id}`;

function findUnclear(key: string) {
  const request = unclear.get(key);
  return request && Date.now() - request.triedAt < longestRequestMs ? request : undefined;
}

const adultOf = ({ _embedded }: NewCheckIn) => _embedded?.['by-end-user']?.id;
const tabletOf = ({ _embedded }: NewCheckIn) => _embedded?.device?.id;
const sessionOf = ({ _embedded }: NewCheckIn) => _embedded?.session?.id;

/**
 * Whether a check-in may have come from the request with this record. Another tablet or another adult may
 * have checked the child in, and the code is theirs.
 */
const isFrom = (record: NewCheckIn, checkIn: CheckIn) =>
  endUserIdOf(record) === endUserIdOf(checkIn) &&
  tabletOf(record) === tabletOf(checkIn) &&
  (!adultOf(record) || !adultOf(checkIn) || adultOf(record) === adultOf(checkIn));

/** Whether nobody has the labels of a check-in, because this kiosk got no response to its request. */
export function isUnclear(eventId: string, checkIn: CheckIn) {
  const request = findUnclear(`${eventId} ${endUserIdOf(checkIn)}`);
  return request !== undefined && isFrom(request.record, checkIn);
}

/**
 * Whether a check-in has to end, because the family has chosen another session since. Only one that names
 * its tablet and its session may: the parents may have the labels of any other.
 */
const isCorrected = (record: NewCheckIn, checkIn: CheckIn) =>
  Boolean(tabletOf(checkIn) && sessionOf(checkIn)) && sessionOf(checkIn) !== sessionOf(record);

/**
 * Checks people in, but nobody twice. Another kiosk may have been faster, and so may an earlier request
 * of this one, so it first asks who is there.
 */
export async function checkInOnce({ records, send, undo, findCurrent }: Request): Promise<Result> {
  const result: Result = { recovered: [], created: [] };

  // while a request is on its way, nobody can tell what will come of it
  const earlier = records.flatMap(record => findUnclear(keyOf(record)) ?? []);
  for (const request of earlier) request.triedAt = Date.now();
  const areEnded = await within(
    timeoutMs,
    Promise.all(earlier.map(({ end }) => end)).then(() => true),
  );
  if (!areEnded) return { ...result, failure: noResponse };

  /** For each record, the check-ins of this person, and whether all of them are from this kiosk. */
  async function find(records: NewCheckIn[]) {
    const present = await findCurrent(records.map(endUserIdOf) as string[]);
    return records.map(record => {
      const theirs = present.filter(checkIn => endUserIdOf(checkIn) === endUserIdOf(record));
      const isOurs =
        findUnclear(keyOf(record)) !== undefined &&
        theirs.every(checkIn => isFrom(record, checkIn));
      return { record, latest: theirs.at(-1), isOurs };
    });
  }

  const missing: NewCheckIn[] = [];
  const corrected: CheckIn[] = [];
  try {
    for (const { record, latest, isOurs } of await find(records)) {
      if (latest && isOurs && isCorrected(record, latest)) corrected.push(latest);
      if (!latest || corrected.includes(latest)) missing.push(record);
      else {
        if (isOurs) result.recovered.push(latest);
        unclear.delete(keyOf(record));
      }
    }
  } catch (error) {
    return { ...result, failure: failureOf(error) };
  }
  if (!missing.length) return result;
  const before = new Map(unclear);

  /** The next press waits until the request has ended. */
  async function track<Body>(request: Promise<ServiceResponse<Body>>, ended: Promise<unknown>) {
    const end = within(longestRequestMs, ended);
    for (const record of missing) unclear.set(keyOf(record), { record, end, triedAt: Date.now() });
    return (await within(timeoutMs, request)) ?? noResponse;
  }

  if (corrected.length) {
    const request = undo(corrected);
    const response = await track(request, request.then(waitIfLate));
    if (!isSaved(response)) return { ...result, failure: response };
  }
  const request = send(missing);
  const response = await track(request, request);
  if (isSaved(response) && Array.isArray(response.body)) result.created = response.body;
  else if (mayHaveWorked(response)) {
    const found = await find(missing).catch(() => []);
    // a request checks in everybody or nobody: if only some are there, another kiosk was faster
    const created = found.flatMap(({ record, latest, isOurs }) =>
      latest && isOurs && !isCorrected(record, latest) ? latest : [],
    );
    if (created.length === missing.length) result.created = created;
  }
  if (result.created.length) for (const record of missing) unclear.delete(keyOf(record));
  else if (!mayHaveWorked(response))
    for (const record of missing) {
      // the service may still do what was sent before it refused this
      const request = before.get(keyOf(record));
      if (request) unclear.set(keyOf(record), request);
      else unclear.delete(keyOf(record));
    }

  return result.created.length ? result : { ...result, failure: response };
}

/**
 * A network can report a failure before the request has reached the service. A check-out that came so late
 * would end the new check-in.
 */
async function waitIfLate(response: ServiceResponse) {
  if (!isSaved(response) && mayHaveWorked(response)) await wait(lateMs);
}

/** Whether the service may have checked people in, although it doesn't name them. */
const mayHaveWorked = (response: ServiceResponse) => response.status! < 300 || mayBeDone(response);

const noResponse: ServiceResponse = { status: 0, ok: false };

const failureOf = (error: unknown): ServiceResponse =>
  error instanceof LoadError ? { ...error.failure, ok: false } : noResponse;

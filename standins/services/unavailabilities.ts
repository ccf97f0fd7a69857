/*
 * Lets volunteers list, add, change and delete the periods in which they can't serve. Every route
 * finds the person behind the request with `findCaller` and works on that person's periods alone.
 * Input goes through `readPeriod` before anything is stored, so a rejected request leaves the list
 * as it was.
 */
import { randomUUID } from 'node:crypto';

import { listResponse } from './http/collection.ts';
import { HttpError } from './http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from './http/service.ts';
import { findCaller } from './people.ts';

/** A period in which a volunteer can't serve: a record in `fixtures/unavailabilities.json`. */
interface Period {
  id: string;
  person: string;
  start_at: string;
  end_at: string;
  reason: string;
}

/**
 * Drops `person`, which is there to find the owner and isn't part of the response.
 */
const resourceOf = ({ person: _, ...period }: Period) => ({ ...period, _embedded: {} });

/** The part of the church-management system in which volunteers block out days. */
export const unavailabilities: Service = {
  token: 'required',
  routes: {
    'GET /zedoz-proxy/v1/unavailabilities': request =>
      listResponse('unavailabilities', periodsOf(request).map(resourceOf), request.query),

    'POST /zedoz-proxy/v1/unavailabilities': request => {
      const caller = findCaller(request.data, request.caller);
      const { _embedded } = readRecord(request.body) as {
        _embedded?: { profile?: { id?: string } };
      };
      if (_embedded?.profile?.id !== caller.profile_id)
        throw new HttpError(403, 'The profile is not yours.');
      // `readPeriod` returns three named fields, so a body can't replace `id` or `person` here.
      const period = { id: randomUUID(), person: caller.id, ...readPeriod(request) };
      request.data.list<Period>('unavailabilities').push(period);
      return { status: 201, body: resourceOf(period) };
    },

    'PUT /zedoz-proxy/v1/unavailabilities/:id': request => ({
      body: resourceOf(Object.assign(findOwn(request), readPeriod(request))),
    }),

    'DELETE /zedoz-proxy/v1/unavailabilities/:id': request => {
      const periods = request.data.list<Period>('unavailabilities');
      // `findOwn` throws before `splice` runs if there is no such period. `indexOf` compares by
      // identity, so this needs `list` to hand out the same objects on each call; with an index of
      // -1, `splice` would remove the last period.
      periods.splice(periods.indexOf(findOwn(request)), 1);
      return { status: 204 };
    },
  },
};

function periodsOf({ data, caller }: ServiceRequest) {
  const { id } = findCaller(data, caller);
  return data.list<Period>('unavailabilities').filter(({ person }) => person === id);
}

/**
 * Another person's period gives the same 404 as an unknown id, since the search covers the
 * caller's own periods.
 */
function findOwn(request: ServiceRequest) {
  const period = periodsOf(request).find(({ id }) => id === request.params.id);
  if (!period) throw new HttpError(404, `You have no period ${request.params.id}.`);
  return period;
}

/**
 * A missing reason becomes an empty text, so a `PUT` without one clears the old reason.
 */
function readPeriod({ body }: ServiceRequest) {
  const { start_at, end_at, reason = '' } = readRecord(body) as Record<string, string>;
  // The comparison is negated to catch missing and unreadable dates too: they parse to `NaN`, for
  // which `<=` is false. Written as `start > end`, the check would let them pass.
  if (!(Date.parse(start_at) <= Date.parse(end_at)))
    throw new HttpError(422, 'A period must end after its start.');
  return { start_at, end_at, reason };
}

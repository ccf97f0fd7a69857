import { Fixtures } from '../fixtures.ts';
import { Refusal } from '../http/refusal.ts';
import { readRecord, type Service } from '../http/service.ts';
import { type Fault, readFault } from './faults.ts';

export interface LoggedRequest {
  at: string;
  method: string;
  path: string;
  query: Record<string, string | string[]>;
  headers: Record<string, string | string[] | undefined>;
  body: unknown;
  /** Null while the answer is on its way, 0 when the connection was closed without one. */
  status: number | null;
}

/** Everything that can change in one running copy. */
export interface State {
  data: Fixtures;
  faults: Fault[];
  log: LoggedRequest[];
}

export const freshState = (): State => ({ data: new Fixtures(), faults: [], log: [] });

/**
 * The door through which people and tests arrange what the services do. Its own
 * calls, and browsers' preflights, meet no faults and are not in the log.
 *
 * `PATCH /_control/data` takes changes by kind. A kind is a file in `fixtures/`:
 *
 *     {"tokens": {"life_seconds": 5}}       the next guest tokens live 5 seconds
 *     {"sign-in": {"access_life_seconds": 5, "code": "777777", "attempts": 1}}
 *     {"prompts": [{"name": "add_phone"}]}  the app offers this when it starts
 *     {"broadcasts": [{"id": "sunday-gathering", "start_at": "now+5s"}]}   it goes live in 5 seconds
 *     {"media-items": []}                   there is no media at all
 *
 * Lists of records merge by `id`, or by `name` where records have no id. `merge.ts`
 * has all the rules. Times may be relative, such as "now+20m": see `clock.ts`.
 */
export function createControl(state: State): Service {
  return {
    routes: {
      'POST /_control/reset': () => {
        Object.assign(state, freshState());
        return { status: 204 };
      },
      'POST /_control/faults': ({ body }) => {
        state.faults.push(orRefuse(() => readFault(body)));
        return { status: 201, body: state.faults };
      },
      'DELETE /_control/faults': () => {
        state.faults = [];
        return { status: 204 };
      },
      'PATCH /_control/data': ({ body }) => {
        const changes = readRecord(body);
        orRefuse(() => state.data.change(changes));
        return { status: 204 };
      },
      'GET /_control/requests': () => ({ body: state.log }),
    },
  };
}

function orRefuse<Result>(step: () => Result): Result {
  try {
    return step();
  } catch (error) {
    throw new Refusal(400, error instanceof Error ? error.message : String(error));
  }
}

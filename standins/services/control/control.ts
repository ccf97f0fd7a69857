import { runChatCommand } from '../chat/commands.ts';
import { ChatWorld, chatStreamPath } from '../chat/world.ts';
import { Fixtures } from '../fixtures.ts';
import { ledgerOf } from '../giving/ledger.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service } from '../http/service.ts';
import { type Fault, matches, readFault } from './faults.ts';
import type { Message } from './messages.ts';

export interface LoggedRequest {
  at: string;
  method: string;
  path: string;
  query: Record<string, string | string[]>;
  headers: Record<string, string | string[] | undefined>;
  body: unknown;
  /** `null` before the response is sent, 0 if the connection was closed without a response. */
  status: number | null;
}

/** Everything that can change while the services run. */
export interface State {
  data: Fixtures;
  chat: ChatWorld;
  faults: Fault[];
  log: LoggedRequest[];
}

export function createState(sendMessage: (message: Message) => void): State {
  const data = new Fixtures();
  return { data, chat: new ChatWorld(data, sendMessage), faults: [], log: [] };
}

/**
 * The control API. People and tests use it to change data, to simulate faults and to read the log
 * of requests. Faults don't affect the control API itself or CORS preflights, and the log contains
 * neither.
 *
 * `PATCH /_control/data` changes the data. Each key is the name of a file in `fixtures/`:
 *
 *     {"tokens": {"life_seconds": 5}}         the next guest tokens expire after 5 seconds
 *     {"sign-in": {"access_life_seconds": 5, "code": "777777", "attempts": 1}}
 *     {"prompts": [{"name": "add_phone"}]}    the app shows this prompt when it starts
 *     {"broadcasts": [{"id": "sunday-gathering", "start_at": "now+5s"}]}   goes live in 5 seconds
 *     {"media-items": []}                     deletes all media items
 *
 * `GET /_control/ledger` lists the gifts that were charged or scheduled, see `giving/ledger.ts`.
 * `POST /_control/chat` lets anybody do anything in a chat: see `chat/commands.ts`. A fault for the
 * path of the chat's stream also closes the connections that exist.
 *
 * `GET /_control/messages` streams new text messages and e-mails as server-sent events.
 *
 * `merge.ts` explains how changes are merged into records and lists. Times may be relative, such
 * as "now+20m": see `clock.ts`.
 */
export function createControl(state: State, sendMessage: (message: Message) => void): Service {
  return {
    routes: {
      'POST /_control/reset': () => {
        state.chat.disconnectAll(); // the chats connect again, to the new data
        Object.assign(state, createState(sendMessage));
        return { status: 204 };
      },
      'POST /_control/faults': ({ body }) => {
        const fault = orBadRequest(() => readFault(body));
        state.faults.push(fault);
        if (matches(fault.path, chatStreamPath)) state.chat.disconnectAll();
        return { status: 201, body: state.faults };
      },
      'DELETE /_control/faults': () => {
        state.faults = [];
        return { status: 204 };
      },
      'PATCH /_control/data': ({ body }) => {
        const changes = readRecord(body);
        orBadRequest(() => state.data.change(changes));
        return { status: 204 };
      },
      'POST /_control/chat': ({ body }) => {
        const command = readRecord(body);
        return { status: 201, body: orBadRequest(() => runChatCommand(state.chat, command)) };
      },
      'GET /_control/requests': () => ({ body: state.log }),
      'GET /_control/ledger': () => ({ body: ledgerOf(state.data) }),
    },
  };
}

/** Turns an error of `step` into a 400 response with the same message. */
function orBadRequest<Result>(step: () => Result): Result {
  try {
    return step();
  } catch (error) {
    throw new HttpError(400, error instanceof Error ? error.message : String(error));
  }
}

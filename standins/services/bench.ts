import { after } from 'node:test';

import { startServices } from './server.ts';
import { makeToken } from './token.ts';

interface Options {
  headers?: Record<string, string>;
  /** Sent as JSON, or as a form when it is one. */
  body?: object;
  /** Who asks. Without it, a guest with a valid token. */
  token?: string | null;
}

export const guestToken = makeToken({ apps: {}, orgs: {} }, 60);
export const userToken = makeToken({ sub: 'user-1', apps: {}, orgs: {} }, 60);

/** Starts services for the tests of one file. `ask('GET /flags/proxy')` sends them a request. */
export async function startBench() {
  const { origin, close } = await startServices({ port: 0 });
  after(close);

  function ask(request: string, { headers, body, token = guestToken }: Options = {}) {
    const [method, ...path] = request.split(' ');
    const isForm = body instanceof URLSearchParams;
    return fetch(origin + path.join(' '), {
      method,
      headers: { ...(token && { authorization: `Bearer ${token}` }), ...headers },
      body: isForm || !body ? body : JSON.stringify(body),
    });
  }

  /** The JSON of an answer, which tests look into freely. */
  async function read(request: string, options?: Options): Promise<any> {
    return (await ask(request, options)).json();
  }
  return { origin, ask, read };
}

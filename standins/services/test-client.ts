import { after } from 'node:test';

import { startServices } from './server.ts';
import { makeToken } from './token.ts';

interface Options {
  headers?: Record<string, string>;
  /** Sent as JSON, or as a form if it is a `URLSearchParams`. */
  body?: object;
  /** The access token. Default: `guestToken`. `null` sends none. */
  token?: string | null;
}

export const guestToken = makeToken({ apps: {}, orgs: {} }, 60);
export const userToken = makeToken({ sub: 'user-1', apps: {}, orgs: {} }, 60);

/** Starts services for the tests of one file. `send('GET /flags/proxy')` sends them a request. */
export async function startTestServices() {
  const { origin, close } = await startServices({ port: 0 });
  after(close);

  function send(request: string, { headers, body, token = guestToken }: Options = {}) {
    const [method, ...path] = request.split(' ');
    const isForm = body instanceof URLSearchParams;
    return fetch(origin + path.join(' '), {
      method,
      headers: { ...(token && { authorization: `Bearer ${token}` }), ...headers },
      body: isForm || !body ? body : JSON.stringify(body),
    });
  }

  /** Sends a request and returns the JSON of the response. */
  async function fetchJson(request: string, options?: Options): Promise<any> {
    return (await send(request, options)).json();
  }
  return { origin, send, fetchJson };
}

import { bodyOf } from './bodyOf';

/** Like `bodyOf`, but also throws if the body is empty, or the sign-in page of a public network. */
export function jsonOf<Body>(response: { ok?: boolean; body?: Body }): NonNullable<Body> {
  const body = bodyOf(response);
  if (!body || typeof body !== 'object') throw new Error('The response is not JSON');
  return body as NonNullable<Body>;
}

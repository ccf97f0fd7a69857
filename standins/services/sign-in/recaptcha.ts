import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service } from '../http/service.ts';

/** The operations of reCAPTCHA's browser scripts that the app uses. They accept every user as human. */
const api = `{
  ready: start => start(),
  execute: async (siteKey, { action }) => [siteKey, action, crypto.randomUUID()].join('|'),
}`;

const script = (source: string) => () => ({
  headers: { 'content-type': 'text/javascript; charset=utf-8' },
  body: source,
});

/** Both kinds of reCAPTCHA can be on the same page. */
export const recaptcha: Service = {
  routes: {
    'GET /recaptcha/enterprise.js': script(
      `window.grecaptcha = { ...window.grecaptcha, enterprise: ${api} };`,
    ),
    'GET /recaptcha/api.js': script(`window.grecaptcha = { ...window.grecaptcha, ...${api} };`),
  },
};

/** If a request names a site key, its token must be made with this key and for this action. */
export function checkRecaptcha(body: unknown, action: string): void {
  const { verification_site_key: siteKey, verification_token: token } = readRecord(body);
  if (siteKey === undefined && token === undefined) return;
  if (!String(token).startsWith(`${siteKey}|${action}|`))
    throw new HttpError(403, `The reCAPTCHA token isn't valid for this site key and "${action}".`);
}

/** Requests of guests who give need a new token each. */
export function checkGuestToken(data: Fixtures, body: unknown): void {
  const { verification_token: token } = readRecord(body);
  const used = data.list<{ id: unknown }>('used-recaptcha-tokens');
  if (!/^[^|]+\|submit_guest_gift\|/.test(String(token)) || used.some(({ id }) => id === token))
    throw new HttpError(422, 'we could not verify that you are not a robot');
  used.push({ id: token });
}

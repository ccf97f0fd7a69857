import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service } from '../http/service.ts';

/** The part of reCAPTCHA's browser script that the app uses. It accepts every user as human. */
const script = `window.grecaptcha = {
  enterprise: {
    ready: start => start(),
    execute: async (siteKey, { action }) => [siteKey, action, Date.now()].join('|'),
  },
};`;

export const recaptcha: Service = {
  routes: {
    'GET /recaptcha/enterprise.js': () => ({
      headers: { 'content-type': 'text/javascript; charset=utf-8' },
      body: script,
    }),
  },
};

/** If a request names a site key, its token must be made with this key and for this action. */
export function checkRecaptcha(body: unknown, action: string): void {
  const { verification_site_key: siteKey, verification_token: token } = readRecord(body);
  if (siteKey === undefined && token === undefined) return;
  if (!String(token).startsWith(`${siteKey}|${action}|`))
    throw new HttpError(403, `The reCAPTCHA token isn't valid for this site key and "${action}".`);
}

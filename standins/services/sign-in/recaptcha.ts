import { Refusal } from '../http/refusal.ts';
import { readRecord, type Service } from '../http/service.ts';

/** The part of reCAPTCHA's browser script that the app uses. Nobody is ever taken for a robot. */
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

/** A request that names a site key must bring a token that was made with it, for this very action. */
export function assess(body: unknown, action: string): void {
  const { verification_site_key: siteKey, verification_token: token } = readRecord(body);
  if (siteKey === undefined && token === undefined) return;
  if (!String(token).startsWith(`${siteKey}|${action}|`))
    throw new Refusal(403, `reCAPTCHA does not vouch for "${action}" with this site key.`);
}

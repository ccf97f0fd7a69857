import settings from '#settings';

import { loadOutsideScript } from '~/kit/webPage/loadOutsideScript';

import type { RecaptchaClient, RecaptchaKind } from './recaptcha';

/** The part of a script's API that is used here. Both scripts can be on the same page. */
interface Recaptcha {
  ready(start: () => void): void;
  execute(siteKey: string, options: { action: string }): Promise<string>;
}

type Global = Recaptcha & { enterprise: Recaptcha };
const getGlobal = () => (window as unknown as { grecaptcha: Global }).grecaptcha;

const kinds: Record<RecaptchaKind, { script: string; getApi: () => Recaptcha }> = {
  enterprise: { script: settings.recaptchaScript, getApi: () => getGlobal().enterprise },
  standard: { script: settings.standardRecaptchaScript, getApi: getGlobal },
};

export async function getRecaptchaClient(
  siteKey: string,
  kind: RecaptchaKind,
): Promise<RecaptchaClient> {
  const { script, getApi } = kinds[kind];
  await loadOutsideScript(`${script}?render=${encodeURIComponent(siteKey)}`);
  const api = getApi();
  await new Promise<void>(resolve => api.ready(resolve));
  return { execute: action => api.execute(siteKey, { action }) };
}

/** Hides the badge that the script adds to the page. The returned function shows it again. */
export function hideRecaptchaBadge() {
  const style = document.createElement('style');
  style.textContent = '.grecaptcha-badge { visibility: hidden }';
  document.head.append(style);
  return () => style.remove();
}

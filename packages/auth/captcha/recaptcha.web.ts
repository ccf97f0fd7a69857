import settings from '#settings';

import type { RecaptchaClient } from './recaptcha';

/** The part of the script's API that is used here. */
interface Recaptcha {
  ready(start: () => void): void;
  execute(siteKey: string, options: { action: string }): Promise<string>;
}

const clients = new Map<string, Promise<RecaptchaClient>>();

const loadScript = (siteKey: string) =>
  new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = `${settings.recaptchaScript}?render=${encodeURIComponent(siteKey)}`;
    script.onload = () => resolve();
    script.onerror = () => {
      script.remove();
      reject(new Error('The reCAPTCHA script could not be loaded'));
    };
    document.head.append(script);
  });

async function createClient(siteKey: string): Promise<RecaptchaClient> {
  await loadScript(siteKey);
  const { enterprise } = (window as unknown as { grecaptcha: { enterprise: Recaptcha } })
    .grecaptcha;
  await new Promise<void>(resolve => enterprise.ready(resolve));
  return { execute: action => enterprise.execute(siteKey, { action }) };
}

/** Creates only one client for each key, because each client adds the script to the page. */
export function getRecaptchaClient(siteKey: string): Promise<RecaptchaClient> {
  const client = clients.get(siteKey) ?? createClient(siteKey);
  clients.set(siteKey, client);
  client.catch(() => clients.delete(siteKey)); // the next call tries again
  return client;
}

/** Hides the badge that the script adds to the page. The returned function shows it again. */
export function hideRecaptchaBadge() {
  const style = document.createElement('style');
  style.textContent = '.grecaptcha-badge { visibility: hidden }';
  document.head.append(style);
  return () => style.remove();
}

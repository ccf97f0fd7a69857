import debug from 'debug';
import { createContext, type ReactNode, useContext, useEffect, useRef } from 'react';

import { getEnvironment } from '~/kit/environment';
import { useShellContext } from '~/kit/ShellContext';
import { within } from '~/kit/utilities/within';

import { getRecaptchaClient, hideRecaptchaBadge, type RecaptchaClient } from './recaptcha';

const log = debug('keld:auth:captcha:GoogleCaptchaProvider');

interface Captcha {
  /** Where a screen says itself that it is protected, the badge isn't needed. */
  hideBadge?: boolean;
  /** The key to name beside a token. */
  siteKey?: string;
  /** A token for an action, or nothing when none can be had. Never rejects. */
  fetchCaptcha(action: string): Promise<string | undefined>;
}

const CaptchaContext = createContext<Captcha | undefined>(undefined);

export function useCaptcha() {
  const captcha = useContext(CaptchaContext);
  if (!captcha) {
    throw new Error(
      'useCaptcha must be used within a component wrapped with GoogleCaptchaProvider',
    );
  }
  return captcha;
}

/** The service decides about a request without a token, so nobody waits long for one. */
const patienceMs = 8000;

function useSiteKey(feature: GoogleCaptchaProviderProps['feature']) {
  const { captchaConfig } = useShellContext();
  if (feature !== 'endUserAuth') return getEnvironment().googleCaptchaKey;
  return captchaConfig?.end_user_auth?.site_key; // a web page may know of none
}

interface GoogleCaptchaProviderProps {
  feature: 'endUserAuth' | 'eventPayment' | 'giving' | 'checkout';
  hideBadge?: boolean;
  children?: ReactNode;
}

/** Readies reCAPTCHA as soon as a feature shows, so that its requests needn't wait for it. */
export function GoogleCaptchaProvider({
  feature,
  hideBadge,
  children,
}: GoogleCaptchaProviderProps) {
  const siteKey = useSiteKey(feature);
  const client = useRef<Promise<RecaptchaClient>>(undefined);

  useEffect(() => {
    client.current = siteKey ? getRecaptchaClient(siteKey) : undefined;
    client.current?.catch(error => log('no client', error));
  }, [siteKey]);

  useEffect(() => (hideBadge ? hideRecaptchaBadge() : undefined), [hideBadge]);

  async function fetchCaptcha(action: string) {
    const token = client.current?.then(ready => ready.execute(action));
    try {
      return await within(patienceMs, token);
    } catch (error) {
      log(`no token for ${action}`, error);
      return undefined;
    }
  }

  return <CaptchaContext value={{ hideBadge, siteKey, fetchCaptcha }}>{children}</CaptchaContext>;
}

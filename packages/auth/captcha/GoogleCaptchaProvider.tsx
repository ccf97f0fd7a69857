import debug from 'debug';
import { createContext, type ReactNode, useContext, useEffect, useRef } from 'react';

import { getEnvironment } from '~/kit/environment';
import { useShellContext } from '~/kit/ShellContext';
import { within } from '~/kit/utilities/within';

import { getRecaptchaClient, hideRecaptchaBadge, type RecaptchaClient } from './recaptcha';

const log = debug('keld:auth:captcha:GoogleCaptchaProvider');

interface Captcha {
  /** Hides the badge of reCAPTCHA. The screen must then show `RecaptchaDisclaimer`. */
  hideBadge?: boolean;
  /** Requests must contain this key together with a token. */
  siteKey?: string;
  /** Returns a token for an action, or undefined if that fails. Never rejects. */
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

/** After this time the request is sent without a token, which the service may still accept. */
const timeoutMs = 8000;

function useSiteKey(feature: GoogleCaptchaProviderProps['feature']) {
  const { captchaConfig } = useShellContext();
  if (feature !== 'endUserAuth') return getEnvironment().googleCaptchaKey;
  return captchaConfig?.end_user_auth?.site_key; // missing if a web page passes none
}

interface GoogleCaptchaProviderProps {
  feature: 'endUserAuth' | 'eventPayment' | 'giving' | 'checkout';
  hideBadge?: boolean;
  children?: ReactNode;
}

/** Loads reCAPTCHA as soon as a feature opens, so that its requests don't have to wait. */
export function GoogleCaptchaProvider({
  feature,
  hideBadge,
  children,
}: GoogleCaptchaProviderProps) {
  const siteKey = useSiteKey(feature);
  const kind = feature === 'endUserAuth' ? 'enterprise' : 'standard';
  const client = useRef<Promise<RecaptchaClient>>(undefined);

  useEffect(() => {
    client.current = siteKey ? getRecaptchaClient(siteKey, kind) : undefined;
    client.current?.catch(error => log('no client', error));
  }, [siteKey, kind]);

  useEffect(() => (hideBadge ? hideRecaptchaBadge() : undefined), [hideBadge]);

  async function fetchCaptcha(action: string) {
    const token = client.current?.then(ready => ready.execute(action));
    try {
      return await within(timeoutMs, token);
    } catch (error) {
      log(`no token for ${action}`, error);
      return undefined;
    }
  }

  return <CaptchaContext value={{ hideBadge, siteKey, fetchCaptcha }}>{children}</CaptchaContext>;
}

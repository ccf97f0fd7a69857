import { useContext, useEffect, useRef } from 'react';

import { hostPlatform } from '~/kit/host';
import { IsSheetOpen } from '~/kit/overlays/Sheet';

import { useAuth } from '../AuthContext';
import { AuthService } from '../AuthService';
import { isCookieMode } from '../cookieMode';
import { requestLogout } from '../requestLogout';
import { connectPhone } from './connectPhone';
import { isEmail, type Recipient, type SentCode, type Verdict } from './OneTimeCode';
import { useOneTimeCodes } from './useOneTimeCodes';
import { useTokenHandover } from './useTokenHandover';

/**
 * Returns a function that checks a code and, if it is right, signs the user in. It resolves with undefined
 * if the user gives up: they close the screen, or leave the page.
 *
 * A published page must then end the sign-in at the service, too: the browser may already have the
 * cookie, with which the next visitor would be signed in.
 *
 * This can't protect a sign-in on a provider's page. Its landing page is mostly on another host than the
 * page that has opened it, which therefore can't know whether the user has given up.
 */
export function useSignInByCode() {
  const { confirm } = useOneTimeCodes();
  const handOver = useTokenHandover();
  const { shownPerson } = useAuth();
  const isOpen = useContext(IsSheetOpen);
  /** What must happen if the user gives up now. */
  const giveUp = useRef<() => void>(undefined);

  useEffect(() => {
    if (!isOpen) return;
    const leave = () => giveUp.current?.();
    if (hostPlatform === 'web') window.addEventListener('pagehide', leave);
    return () => {
      if (hostPlatform === 'web') window.removeEventListener('pagehide', leave);
      leave();
    };
  }, [isOpen]);

  return async function signIn(
    recipient: Recipient,
    sent: SentCode,
    code: string,
  ): Promise<Verdict | undefined> {
    const controller = new AbortController();
    const { signal } = controller;
    const giveUpEarlierCheck = giveUp.current;
    giveUp.current = () => {
      controller.abort();
      // unless somebody has signed in meanwhile, for example through another tab
      if (isCookieMode && !AuthService.getPersonNumber()) void requestLogout(null);
    };
    const verdict = await confirm(recipient, sent, code, signal);
    if (signal.aborted) return undefined;
    if (verdict.is !== 'right') {
      // after an unknown outcome, the service may have signed the user in
      if (verdict.is !== 'unknown') giveUp.current = giveUpEarlierCheck;
      return verdict;
    }
    if (isEmail(recipient)) await connectPhone(recipient.phone, verdict.tokens);
    if (signal.aborted) return undefined;

    giveUp.current = () => {
      // a sign-in that has worked closes the screen, too. On phones, the shell may do it even earlier.
      if (shownPerson.current || hostPlatform !== 'web') return;
      controller.abort();
      void AuthService.logout();
    };
    await handOver(verdict.tokens, signal);
    giveUp.current = undefined;
    return verdict;
  };
}

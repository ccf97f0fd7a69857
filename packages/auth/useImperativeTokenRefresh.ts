import debug from 'debug';
import { useEffect, useRef } from 'react';

import { useShellContext } from '~/kit/ShellContext';
import type { ShellData } from '~/kit/ShellData';

const log = debug('umo:kit:useImperativeTokenRefresh');

type Tokens = ShellData['tokens'];

/** Returns true for the tokens that a caller waits for. */
type IsWanted = (tokens: Tokens) => boolean;

/** A refresh that fails is not reported, so waiting ends after this time. */
const timeoutMs = 10_000;

/** Asks the root to renew the tokens, and waits for the new ones. */
export function useImperativeTokenRefresh() {
  const { tokens, dispatchEvent } = useShellContext();
  const listeners = useRef(new Set<(tokens: Tokens) => void>());

  useEffect(() => {
    for (const listener of [...listeners.current]) listener(tokens);
  }, [tokens]);

  /** Resolves with the next tokens that `isWanted` accepts, or with null after a timeout. */
  const refreshTokens = (isWanted: IsWanted = () => true) =>
    new Promise<Tokens | null>(resolve => {
      log('refreshTokens:start');
      const finish = (result: Tokens | null) => {
        clearTimeout(timer);
        listeners.current.delete(listener);
        resolve(result);
      };
      const listener = (next: Tokens) => {
        if (!isWanted(next)) return;
        log('refreshTokens:received new tokens');
        finish(next);
      };
      const timer = setTimeout(() => finish(null), timeoutMs);
      listeners.current.add(listener);
      try {
        dispatchEvent({ type: 'REFRESH_TOKEN' });
        log('refreshTokens:dispatched REFRESH_TOKEN event');
      } catch (error) {
        log('refreshTokens:failed to refresh tokens', error);
        finish(null);
      }
    });

  return { refreshTokens };
}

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
  const waiting = useRef(new Set<(tokens: Tokens) => void>());

  useEffect(() => {
    for (const take of [...waiting.current]) take(tokens);
  }, [tokens]);

  /** Resolves with the next tokens that `isWanted` accepts, or with null after a timeout. */
  const refreshTokens = (isWanted: IsWanted = () => true) =>
    new Promise<Tokens | null>(resolve => {
      log('refreshTokens:start');
      const end = (result: Tokens | null) => {
        clearTimeout(timer);
        waiting.current.delete(take);
        resolve(result);
      };
      const take = (next: Tokens) => {
        if (!isWanted(next)) return;
        log('refreshTokens:received new tokens');
        end(next);
      };
      const timer = setTimeout(() => end(null), timeoutMs);
      waiting.current.add(take);
      try {
        dispatchEvent({ type: 'REFRESH_TOKEN' });
        log('refreshTokens:dispatched REFRESH_TOKEN event');
      } catch (error) {
        log('refreshTokens:failed to refresh tokens', error);
        end(null);
      }
    });

  return { refreshTokens };
}

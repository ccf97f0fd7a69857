import debug from 'debug';
import { useEffect, useRef } from 'react';

import { useShellContext } from '~/kit/ShellContext';
import type { ShellData } from '~/kit/ShellData';

const log = debug('umo:kit:useImperativeTokenRefresh');

type Tokens = ShellData['tokens'];

/** Decides whether these are the tokens that a caller waits for. */
type IsWanted = (tokens: Tokens) => boolean;

/** A refresh that changes nothing brings no new tokens. */
const patienceMs = 10_000;

/** Asks the shell for fresh tokens, and waits for them. */
export function useImperativeTokenRefresh() {
  const { tokens, dispatchEvent } = useShellContext();
  const waiting = useRef(new Set<(tokens: Tokens) => void>());

  useEffect(() => {
    for (const take of [...waiting.current]) take(tokens);
  }, [tokens]);

  /** The next tokens, or the next that are wanted; null when none come. */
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
      const timer = setTimeout(() => end(null), patienceMs);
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

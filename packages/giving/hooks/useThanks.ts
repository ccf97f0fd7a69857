import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

import { useIsInForeground } from '~/kit/hooks/useIsInForeground';

import { useDonor } from './useDonor';

/**
 * For a page that thanks the donor. Calls back when the donor sees it, which may be later: it can open in
 * a browser tab behind the one in which the donor has given up waiting.
 */
export function useThanks(onSeen: (userId?: string) => void) {
  const isInForeground = useIsInForeground();
  const { userId } = useDonor();
  const see = useEffectEvent(() => {
    // the donor may have left between the rendering and this effect, which can be a third of a second
    if (AppState.currentState !== 'background') onSeen(userId);
  });
  useEffect(() => {
    if (isInForeground) see();
  }, [isInForeground, userId]);
}

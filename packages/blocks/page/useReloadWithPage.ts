import { useEffect, useEffectEvent } from 'react';

import { useOnReturn } from '~/kit/hooks/useOnReturn';

import { useBlockPageContext } from './BlockPageContext';

/** Loads what a block shows anew when people come back to its page, and when they pull the page down. */
export function useReloadWithPage(reload: () => void) {
  useOnReturn(reload);
  const { isBlockPageRefreshing } = useBlockPageContext();
  const follow = useEffectEvent(reload);
  useEffect(() => {
    if (isBlockPageRefreshing) follow();
  }, [isBlockPageRefreshing]);
}

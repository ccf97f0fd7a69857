import { useEffect, useEffectEvent } from 'react';

import { useOnReturn } from '~/kit/hooks/useOnReturn';

import { useBlockPageContext } from './BlockPageContext';

/** Reloads a block's data when the user returns to the page, and when they pull it down. */
export function useReloadWithPage(reload: () => void) {
  useOnReturn(reload);
  const { isBlockPageRefreshing } = useBlockPageContext();
  const reloadWithPage = useEffectEvent(reload);
  useEffect(() => {
    if (isBlockPageRefreshing) reloadWithPage();
  }, [isBlockPageRefreshing]);
}

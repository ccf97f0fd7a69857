import { useEffect } from 'react';

import { hostPlatform } from '../host';

/** Names the screen and its app in the browser's tab. */
export function useDocumentTitle(appTitle?: string, pageTitle?: string) {
  useEffect(() => {
    if (hostPlatform !== 'web' || !appTitle || !pageTitle) return;
    document.title = `${pageTitle} - ${appTitle}`;
  }, [appTitle, pageTitle]);
}

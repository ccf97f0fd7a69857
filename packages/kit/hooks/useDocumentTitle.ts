import { useEffect } from 'react';

import { hostPlatform } from '../host';

/** Shows the names of the screen and the app in the browser tab. */
export function useDocumentTitle(appTitle?: string, pageTitle?: string) {
  useEffect(() => {
    if (hostPlatform !== 'web' || !appTitle || !pageTitle) return;
    document.title = `${pageTitle} - ${appTitle}`;
  }, [appTitle, pageTitle]);
}

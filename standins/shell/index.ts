import './errorBox';
// lets `import()` load its part of the bundle from the development server
import 'expo';

import { host, isDark, phoneSignInReturn } from './address';

/**
 * A stand-in for the native shell. The URL determines what the page shows:
 *
 *   /                              the workbench: a phone with controls and a log
 *   /?device=ios                   only the phone; also "android", or "web" for a page without a shell
 *   /?device=ios&root=Dev&props={} only this root, with its launch properties
 *   …&theme=dark                   the dark theme
 *   /grace/…, /u/-CHURCH/…         the web app of a church (see `webApp/pages.ts`)
 *   /CHURCH/channels/…             the web app of the chat (see `webApp/chatPages.ts`)
 *   /check-in-start, …             a kiosk
 *   /elements/qn-account?…         a website with a custom element (see `webApp/elementPage.ts`)
 *   /terms, /support, …            the platform's own website (see `websitePages.tsx`)
 *   /CHURCH/auth                   the page to which a provider redirects after a sign-in on the web
 */
if (location.pathname === phoneSignInReturn) {
  parent.postMessage({ signedIn: location.search }, location.origin);
} else if (host === undefined) {
  void import('./workbench/start').then(({ startWorkbench }) => startWorkbench());
} else if (host === 'web') {
  void import('./web').then(({ startWebPage }) => startWebPage());
} else {
  simulateColorScheme();
  void import('./phone/start').then(({ startPhone }) => startPhone());
}

/** Simulates the colour scheme of the phone, which Keld reads with `matchMedia`. */
function simulateColorScheme() {
  const original = window.matchMedia.bind(window);
  const scheme = isDark ? 'dark' : 'light';
  window.matchMedia = query => {
    if (!query.includes('prefers-color-scheme')) return original(query);
    return original(query.includes(scheme) ? 'all' : 'not all');
  };
}

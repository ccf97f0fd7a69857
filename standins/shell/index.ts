import './errorBox';
// lets `import()` load its part of the bundle from the development server
import 'expo';

import { host, isDark, phoneSignInReturn } from './address';

/**
 * Plays the native shell. The page's address says what is wanted:
 *
 *   /                              the bench: a phone, and beside it what one can do with it
 *   /?device=ios                   the phone alone; "android" is another, "web" a page without a shell
 *   /?device=ios&root=Dev&props={} one root alone, with its launch properties
 *   …&theme=dark                   the phone in dark colours
 *   /CHURCH/auth                   where a provider's page leads back to after a sign-in on the web
 */
if (location.pathname === phoneSignInReturn) {
  parent.postMessage({ signedIn: location.search }, location.origin);
} else if (host === undefined) {
  void import('./bench/start').then(({ startBench }) => startBench());
} else if (host === 'web') {
  void import('./web').then(({ startWebPage }) => startWebPage());
} else {
  followPhoneColors();
  void import('./phone/start').then(({ startPhone }) => startPhone());
}

/** A phone has a colour scheme of its own. In a browser, Keld asks the page for it. */
function followPhoneColors() {
  const ask = window.matchMedia.bind(window);
  const scheme = isDark ? 'dark' : 'light';
  window.matchMedia = query => {
    if (!query.includes('prefers-color-scheme')) return ask(query);
    return ask(query.includes(scheme) ? 'all' : 'not all');
  };
}

import { type BrowserOptions, captureException, init, setTag } from '@sentry/browser';

import type { CrashSdk } from './CrashSdk';

/** The folder of our scripts. Set by `keld.js`, with which other websites show our screens. */
const { keldUrl } = globalThis as { keldUrl?: string };

/** A small SDK for browsers: it reports errors, but has no session replay, feedback form or tracing. */
export const browserSdk: CrashSdk = {
  captureException,
  setTag,
  init(options) {
    init({
      ...(options as BrowserOptions),
      allowUrls: keldUrl ? [keldUrl] : undefined, // not the website's own errors
      integrations: defaults => defaults.filter(({ name }) => name !== 'BrowserSession'),
    });
  },
};

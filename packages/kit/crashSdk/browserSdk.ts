import { type BrowserOptions, captureException, init, setTag } from '@sentry/browser';

import type { CrashSdk } from './CrashSdk';

/** A small SDK for browsers: it reports errors, but has no session replay, feedback form or tracing. */
export const browserSdk: CrashSdk = {
  captureException,
  setTag,
  init(options) {
    init({
      ...(options as BrowserOptions),
      integrations: defaults => defaults.filter(({ name }) => name !== 'BrowserSession'),
    });
  },
};

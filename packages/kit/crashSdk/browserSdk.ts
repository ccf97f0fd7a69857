import { type BrowserOptions, captureException, init, setTag } from '@sentry/browser';

import type { CrashSdk } from './CrashSdk';

/** The SDK without replay, feedback, traces and counts of visits: an eighth of what phones have. */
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

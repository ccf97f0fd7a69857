import 'i18next';

import type texts from './texts.en.json';

/** Lets the type check find keys that are missing in `texts.en.json`. */
declare module 'i18next' {
  interface CustomTypeOptions {
    resources: typeof texts & { none: object };
    defaultNS: ['none', ...(keyof typeof texts)[]];
  }
}

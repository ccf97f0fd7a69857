import 'i18next';

import type texts from './texts.en.json';

/** A key that the table lacks fails the type check. */
declare module 'i18next' {
  interface CustomTypeOptions {
    resources: typeof texts & { none: object };
    defaultNS: ['none', ...(keyof typeof texts)[]];
  }
}

/** Browsers show English dates, so they needn't download other languages. */
export const loadLanguage = (locale: string) => locale;

/** Browsers show English dates, and are spared the download of all other languages. */
export const loadLanguage = (_locale: string) => {};

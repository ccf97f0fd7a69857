/** Browsers show English texts and English dates. */
export const getDeviceLocale = (): string | undefined => undefined;

/**
 * A page can simulate a phone for development: it has `<html data-phone="ios">` or "android". On
 * all other pages the host is the web.
 */
const phone = globalThis.document?.documentElement.dataset.phone;

export const hostPlatform: 'ios' | 'android' | 'web' =
  phone === 'ios' || phone === 'android' ? phone : 'web';

export const isTelevision = false;

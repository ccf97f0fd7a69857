/**
 * The page decides which host it is: a page that plays a phone says so on its root element
 * (`<html data-phone="ios">`). Every other page is the web.
 */
const phone = globalThis.document?.documentElement.dataset.phone;

export const hostPlatform: 'ios' | 'android' | 'web' =
  phone === 'ios' || phone === 'android' ? phone : 'web';

export const isTelevision = false;

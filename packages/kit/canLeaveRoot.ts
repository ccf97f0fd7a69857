import { hostPlatform } from './host';

/** False on an ordinary web page, which no shell can close. */
export const canLeaveRoot = hostPlatform !== 'web' || 'ReactNativeWebView' in globalThis;

import { hostPlatform } from '~/kit/host';

/** False on an ordinary web page, which no shell can close. */
export const canDismissChat = hostPlatform !== 'web' || 'ReactNativeWebView' in globalThis;

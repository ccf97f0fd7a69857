import { IS_LOCALHOST } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';

/**
 * A published web page never holds the refresh token: the sign-in service keeps it in a cookie of
 * the browser, so requests carry the browser's credentials instead.
 */
export const isCookieMode = hostPlatform === 'web' && !IS_LOCALHOST;

export const credentials = isCookieMode ? { credentials: 'include' as const } : {};

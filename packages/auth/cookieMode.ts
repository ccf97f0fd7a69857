import { IS_LOCALHOST } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';

/**
 * On a published web page the refresh token is in a cookie that scripts can't read. Requests to the
 * sign-in service send this cookie instead of the token.
 */
export const isCookieMode = hostPlatform === 'web' && !IS_LOCALHOST;

export const credentials = isCookieMode ? { credentials: 'include' as const } : {};

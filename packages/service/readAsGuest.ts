import BaseService, { type GetOptions } from './BaseService';
import { getGuestToken } from './guestToken';

/** What a caller decides about a read, beside what it reads. */
export type ReadOptions = Pick<GetOptions, 'appKey' | 'getFromCache' | 'headers' | 'signal'>;

/** Reads public content for a user, or for a guest when there is no token. */
export const readAsGuest = async (options: GetOptions) =>
  BaseService.Get({ ...options, token: options.token || (await getGuestToken(options)) });

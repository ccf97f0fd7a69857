import BaseService, { type GetOptions } from './BaseService';
import { getGuestToken } from './guestToken';

/** The options that most read operations of the services accept. */
export type ReadOptions = Pick<GetOptions, 'appKey' | 'getFromCache' | 'headers' | 'signal'>;

/** Reads public content with the user's token, or with the guest token if there is none. */
export const readAsGuest = async (options: GetOptions) =>
  BaseService.Get({ ...options, token: options.token || (await getGuestToken(options)) });

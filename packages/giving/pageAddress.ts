import { hostPlatform } from '~/kit/host';

import { type GiveParams, writeParams } from './giftAddress';

/** Replaces the query of the page's URL. A reload, or a return to the page, then reads this one. */
export function replaceParams(params: GiveParams) {
  if (hostPlatform !== 'web') return;
  const query = writeParams(params);
  history.replaceState(history.state, '', location.pathname + (query && `?${query}`));
}

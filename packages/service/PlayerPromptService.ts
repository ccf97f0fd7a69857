import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { type AddressQuery, buildUrl } from './buildUrl';
import { readAsGuest, type ReadOptions } from './readAsGuest';
import type { ServiceResponse } from './ServiceResponse';

type Query = Pick<AddressQuery, 'filters'>;

/** A card that asks for gifts during a live stream. */
export interface PlayerPromptRecord {
  id: string;
  title?: string;
  body?: string;
  /** Seconds from the start of the stream until the card appears. Default: 0. */
  trigger_time?: number;
  /** Default: 45. */
  display_duration_secs?: number;
  /** With `default_amounts`, the card has a button for each of a few amounts. */
  giving?: { default_amounts?: boolean };
}

interface PlayerPromptList {
  _embedded?: { 'player-prompts'?: PlayerPromptRecord[] };
}

export const preparePlayerPromptUrl = (query: Query) =>
  buildUrl({ host: getEnvironment().mediaService, resource: 'player-prompts', ...query });

export const PlayerPromptService = {
  getAll({ filters, ...options }: ReadOptions & Query): Promise<ServiceResponse<PlayerPromptList>> {
    debug('umo:service:PlayerPromptService')('getAll');
    return readAsGuest({ ...options, url: preparePlayerPromptUrl({ filters }) });
  },
};

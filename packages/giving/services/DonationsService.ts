/*
 * Turns calls about giving into HTTP requests and hands back the service's responses without
 * unpacking them. Reads pass through `read`, which gives the token, cache choice and signal to
 * `readAsGuest` and makes the address from everything else. Writes go straight to `BaseService`
 * with the token of the user or guest. Paging, and turning a failed response into an error, are
 * left to callers such as `loadScheduledGifts` and `loadTerminal`.
 */
import { getEnvironment } from '~/kit/environment';
import BaseService, { type GetOptions } from '~/service/BaseService';
import { type AddressQuery, buildUrl } from '~/service/buildUrl';
import { readAsGuest } from '~/service/readAsGuest';

import type {
  Campaign,
  Donation,
  NewDonation,
  NewPledge,
  NewRecurringDonation,
  Pledge,
  RecurringDonation,
  RecurringDonationChange,
} from './donationRecords';
import type { DonationTerminal } from './DonationTerminal';

/**
 * `read` takes these three out before it builds the URL, so the token isn't part of the address.
 */
type Read = Pick<GetOptions, 'token' | 'getFromCache' | 'signal'>;
type Query = Pick<AddressQuery, 'filters' | 'pages' | 'includes' | 'fields' | 'sorts'> & {
  /**
   * Becomes a plain parameter after the filters: "7" is sent as `recurringID=7`.
   */
  recurringID?: string | null;
};
interface Write<Data> {
  /** The user's token, or the guest token. */
  token?: string | null;
  data: Data;
}
/**
 * A successful answer without this id doesn't prove that the request was taken:
 * `isUnclearResponse` counts it as unclear.
 */
interface Created {
  id: string;
}

const urlOf = (resource: string, query?: AddressQuery & { id?: string }) =>
  buildUrl({ host: getEnvironment().donationsService, resource, ...query });

/** Loads records, as a guest if there is no token. The remaining arguments are the query of the URL. */
const read = <Body>(
  resource: string,
  { token, getFromCache, signal, ...query }: Read & AddressQuery & { id?: string },
) => readAsGuest<Body>({ url: urlOf(resource, query), token, getFromCache, signal });

/** Gifts, scheduled gifts and pledges, and the settings with which a church takes them. */
export const DonationsService = {
  CreateDonation: ({ appKey, token, data }: Write<NewDonation> & { appKey: string }) =>
    BaseService.Post<Created>({ url: urlOf('donations'), appKey, token, data }),

  CreateRecurringDonation: ({
    appKey,
    token,
    data,
  }: Write<NewRecurringDonation> & { appKey: string }) =>
    BaseService.Post<Created>({ url: urlOf('recurring-donations'), appKey, token, data }),

  // `sort` has no place of its own in the URL query, so it is moved into `queries`: "-auth_date"
  // becomes `sort=-auth_date`, ahead of the filters.
  GetDonations: ({ sort, ...rest }: Read & Query & { sort: string }) =>
    read<{ total?: number; _embedded?: { donations?: Donation[] } }>('donations', {
      ...rest,
      queries: [['sort', sort]],
    }),

  GetDonation: (query: Read & Query & { id: string }) => read<Donation>('donations', query),

  /** The list has one terminal for the filter `short_code`, which is the app key. */
  GetDonationTerminals: (query: Read & Query) =>
    read<{ _embedded?: { terminals?: DonationTerminal[] } }>('terminals', {
      ...query,
      queries: [],
    }),

  GetRecurringDonations: ({ sort, ...rest }: Read & Query & { sort: string }) =>
    read<{ _embedded?: { 'recurring-donations'?: RecurringDonation[] } }>('recurring-donations', {
      ...rest,
      queries: [['sort', sort]],
    }),

  GetRecurringDonation: (query: Read & Query & { id: string }) =>
    read<RecurringDonation>('recurring-donations', query),

  DeleteRecurringDonation: ({ token, id }: { token?: string | null; id: string }) =>
    BaseService.Delete({ url: urlOf('recurring-donations', { id }), token }),

  UpdateRecurringDonation: ({
    id,
    body,
    token,
  }: {
    id: string;
    body: RecurringDonationChange;
    token?: string | null;
  }) =>
    BaseService.Patch<RecurringDonation>({
      url: urlOf('recurring-donations', { id }),
      token,
      data: body,
    }),

  /** The heading of the give screen. */
  GetDonationBranding({ token, terminal_id, ...rest }: Read & { terminal_id?: string }) {
    // Branding has a host of its own, so `urlOf` can't build this address.
    const host = getEnvironment().walletBranding;
    // The resource name stays singular, as in `branding/7`. An empty `terminal_id` adds no
    // segment, which leaves `branding`.
    const url = buildUrl({ host, resource: 'branding', pluralizeResource: false, id: terminal_id });
    // The other reads carry a timestamp parameter, but this address goes out without one.
    return readAsGuest<{ text?: string }>({ url, token, ...rest, skipTimestamp: true });
  },

  CreatePledge: ({ token, data }: Write<NewPledge>) =>
    BaseService.Post<Created>({ url: urlOf('pledges'), token, data }),

  GetCampaign: (query: Read & Query & { id: string }) => read<Campaign>('campaigns', query),

  // Picks the fields by name, so a sort or page in a wider object from a caller doesn't reach the
  // URL.
  GetPledges: ({
    token,
    getFromCache,
    signal,
    filters,
    includes,
  }: Read & Pick<Query, 'filters' | 'includes'>) =>
    read<{ _embedded?: { pledges?: Pledge[] } }>('pledges', {
      token,
      getFromCache,
      signal,
      filters,
      includes,
    }),
};

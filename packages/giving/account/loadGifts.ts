import { LoadError } from '~/kit/loading/bodyOf';
import { jsonOf } from '~/kit/loading/jsonOf';

import { DonationsService } from '../services/DonationsService';

type Query = Omit<Parameters<typeof DonationsService.GetDonations>[0], 'sort' | 'filters'> & {
  /** Default: by date, the newest first. */
  sort?: string;
};

interface Donor {
  orgKey: string;
  /** Undefined if the user's record could not be loaded. */
  userId?: string;
}

/** Loads a page of the gifts that a donor has given to an organisation, newest first. */
export async function loadGifts({ orgKey, userId, ...query }: Query & Donor) {
  if (!userId) throw new LoadError({ status: 0, data: null }, 'The user is not known');
  const { total, _embedded } = jsonOf(
    await DonationsService.GetDonations({
      sort: '-auth_date',
      ...query,
      filters: [
        ['org_key', orgKey],
        ['end-user.id', userId],
      ],
      includes: ['funds'],
    }),
  );
  const gifts = _embedded?.donations ?? [];
  return { gifts, total: total ?? gifts.length };
}

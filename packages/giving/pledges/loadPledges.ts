import { LoadError } from '~/kit/loading/bodyOf';
import { jsonOf } from '~/kit/loading/jsonOf';

import { DonationsService } from '../services/DonationsService';

interface PledgeQuery {
  token?: string;
  orgKey: string;
  /** Undefined if the user's record could not be loaded. */
  userId?: string;
  /** For one pledge. */
  pledgeId?: string;
  signal?: AbortSignal;
}

/** Loads a donor's pledges to an organisation, with what was given towards each. */
export async function loadPledges({ token, orgKey, userId, pledgeId, signal }: PledgeQuery) {
  if (!userId) throw new LoadError({ status: 0, data: null }, 'The user is not known');
  const { _embedded } = jsonOf(
    await DonationsService.GetPledges({
      token,
      filters: [
        ['org_key', orgKey],
        ['end-user.id', userId],
        ...(pledgeId ? [['pledge.id', pledgeId] as const] : []),
      ],
      includes: ['campaigns', 'given'],
      signal,
    }),
  );
  return _embedded?.pledges ?? [];
}

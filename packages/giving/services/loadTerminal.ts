/*
 * Looks up the terminal whose `short_code` is the app key, and unwraps it from the list in the
 * response.
 */
import { LoadError } from '~/kit/loading/bodyOf';
import { jsonOf } from '~/kit/loading/jsonOf';

import { DonationsService } from './DonationsService';

type Query = Parameters<typeof DonationsService.GetDonationTerminals>[0];

/** Loads how an app takes gifts. Throws if it takes none. */
export async function loadTerminal({ appKey, ...query }: Query & { appKey: string }) {
  const filters = [['short_code', appKey] as const];
  const body = jsonOf(await DonationsService.GetDonationTerminals({ filters, ...query }));
  const [terminal] = body._embedded?.terminals ?? [];
  // An empty list comes with a successful response, so it needs its own error; the 404 presents it
  // as not found.
  if (!terminal) throw new LoadError({ status: 404, data: null });
  return terminal;
}

/*
 * Collects a paged list into one array by asking for page after page until one comes back short.
 */
import { LoadError } from '~/kit/loading/bodyOf';
import { jsonOf } from '~/kit/loading/jsonOf';

import type { RecurringDonation } from './donationRecords';
import { DonationsService } from './DonationsService';

type Query = Omit<Parameters<typeof DonationsService.GetRecurringDonations>[0], 'sort' | 'pages'>;

const pageSize = 20;
const maxPages = 100;

/** Loads all scheduled gifts that match the filters, the next one first. Throws if a page fails. */
export async function loadScheduledGifts(query: Query): Promise<RecurringDonation[]> {
  const gifts: RecurringDonation[] = [];
  for (let page = 1; page <= maxPages; page++) {
    const body = jsonOf(
      await DonationsService.GetRecurringDonations({
        ...query,
        sort: 'next_process_at',
        pages: [
          ['number', page],
          ['size', pageSize],
        ],
      }),
    );
    const items = body._embedded?.['recurring-donations'] ?? [];
    gifts.push(...items);
    // A page that isn't full is the last. With 40 gifts, pages 1 and 2 are full, and an empty page
    // 3 ends the loop.
    if (items.length < pageSize) return gifts;
  }
  // Reached after 100 full pages, which is 2000 gifts. Returning them would make a list that was
  // cut off look complete to the caller.
  throw new LoadError({ status: 0, data: null }, 'The list of scheduled gifts has no end');
}

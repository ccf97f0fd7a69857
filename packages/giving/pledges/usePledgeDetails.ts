/*
 * Loads one pledge with the gifts that belong to it, as a chain in which each answer supplies the
 * next request. The pledge names its campaign, and the campaign supplies the fund and the dates
 * that select the gifts. If the campaign or its fund is missing, the chain ends early with empty
 * lists.
 */
import { LoadError } from '~/kit/loading/bodyOf';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { accountLoads } from '../accountLoads';
import { useDonor } from '../hooks/useDonor';
import { useDonorToken } from '../hooks/useDonorToken';
import { DonationsService } from '../services/DonationsService';
import { loadScheduledGifts } from '../services/loadScheduledGifts';
import { loadPledges } from './loadPledges';

/** The gifts that count towards a pledge. */
const statuses = 'pending,transfer pending,transfer_pending,batched,paid';

/** A pledge with the donor's gifts to the campaign's fund, scheduled and given. */
export function usePledgeDetails(pledgeId?: string) {
  const { app } = useShellContext();
  const getToken = useDonorToken();
  const { userId } = useDonor();
  const { appKey, orgKey } = app;

  // The user id is in the key, so the same pledge id for another donor is a separate load.
  return useLoad(
    pledgeId && [accountLoads, 'pledge', pledgeId, userId],
    async ({ signal }, _, id) => {
      const read = { token: await getToken(), signal };
      const [pledge] = await loadPledges({ ...read, orgKey, userId, pledgeId: id });
      // An empty answer becomes a 404 failure, so no caller gets data without a pledge.
      if (!pledge) throw new LoadError({ status: 404, data: null });
      const campaignId = pledge._embedded?.campaign?.id;
      const campaign =
        campaignId &&
        jsonOf(await DonationsService.GetCampaign({ ...read, id: campaignId, includes: ['fund'] }));
      const fundId = campaign ? campaign._embedded?.fund?.id : undefined;
      if (!campaign || !fundId) return { pledge, scheduledGifts: [], gifts: [] };

      // Neither list needs the other, so they load together once the fund is known. Only the
      // donations are limited to the campaign's dates, and they are read as a single page of 100.
      const [scheduledGifts, donations] = await Promise.all([
        loadScheduledGifts({
          ...read,
          filters: [
            ['app_key', appKey],
            ['fund.id', fundId],
            ['status', 'active'],
          ],
        }),
        DonationsService.GetDonations({
          ...read,
          sort: '-created_at',
          filters: [
            ['org_key', orgKey],
            ['end-user.id', userId!],
            ['fund.id', fundId],
            ['auth_date.min', campaign.start_date],
            ['auth_date.max', campaign.end_date],
            ['refunded', 'false'],
            ['status', statuses],
          ],
          includes: ['funds'],
          pages: [['size', 100]],
        }).then(jsonOf),
      ]);
      return { pledge, fundId, scheduledGifts, gifts: donations._embedded?.donations ?? [] };
    },
    { keepsLast: false },
  );
}

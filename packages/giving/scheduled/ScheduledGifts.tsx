import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { IconBox } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { AccountRow } from '../account/AccountRow';
import { MakeGiftRow } from '../account/MakeGiftRow';
import { SectionStatus } from '../account/SectionStatus';
import { GivingModal } from '../components/GivingModal';
import { useDonorToken } from '../hooks/useDonorToken';
import { accountLoads } from '../hooks/useWrite';
import type { RecurringDonation } from '../services/donationRecords';
import { loadScheduledGifts } from '../services/loadScheduledGifts';
import { EditGiftModal } from './EditGiftModal';

/** The donor's scheduled gifts of this app, the next one first. */
function useScheduledGifts() {
  const { app } = useShellContext();
  const getToken = useDonorToken();
  return useLoad([accountLoads, 'scheduled-gifts', app.appKey], async ({ signal }, _, appKey) =>
    loadScheduledGifts({
      token: await getToken(),
      filters: [
        ['app_key', appKey],
        ['scheduled', 'true'],
      ],
      signal,
    }),
  );
}

interface ScheduledGiftsProps {
  describe(gift: RecurringDonation): { title: string; subtitle: string };
}

/** A list of the scheduled gifts. A press on one opens a form that changes or deletes it. */
export function ScheduledGifts({ describe }: ScheduledGiftsProps) {
  const { t } = useTranslation('giving');
  const gifts = useScheduledGifts();
  const [edited, setEdited] = useState<RecurringDonation>();
  const [isEditing, setEditing] = useState(false);

  function edit(gift: RecurringDonation) {
    setEdited(gift);
    setEditing(true);
  }

  return (
    <>
      <MakeGiftRow />
      <SectionStatus load={gifts} />
      {gifts.data?.map(gift => (
        <AccountRow
          key={gift.id}
          {...describe(gift)}
          ImageComponent={<IconBox name="repeat" />}
          onPress={() => edit(gift)}
          testID="scheduled-gift"
        />
      ))}
      <GivingModal title={t('editGift')} isVisible={isEditing} onClose={() => setEditing(false)}>
        {edited && <EditGiftModal gift={edited} onClose={() => setEditing(false)} />}
      </GivingModal>
    </>
  );
}

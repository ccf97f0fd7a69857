import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { IconBox, KitDialog } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { AccountRow } from '../account/AccountRow';
import { canShowSchedule } from '../account/canShow';
import { MakeGiftRow } from '../account/MakeGiftRow';
import { SectionStatus } from '../account/SectionStatus';
import { accountLoads } from '../accountLoads';
import { useDonorToken } from '../hooks/useDonorToken';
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

interface Editing {
  gift: RecurringDonation;
  /** False while the modal closes. */
  isOpen: boolean;
}

/** A list of the scheduled gifts. A press on one opens a form that changes or deletes it. */
export function ScheduledGifts({ describe }: ScheduledGiftsProps) {
  const { t } = useTranslation('giving');
  const gifts = useScheduledGifts();
  const [edited, setEdited] = useState<Editing>();

  /** A slow change can end when the donor has opened another gift, which then stays open. */
  const close = (editing: Editing) =>
    setEdited(current => (current === editing ? { ...editing, isOpen: false } : current));

  return (
    <>
      <MakeGiftRow />
      <SectionStatus load={gifts} />
      {gifts.data?.filter(canShowSchedule).map(gift => (
        <AccountRow
          key={gift.id}
          {...describe(gift)}
          ImageComponent={<IconBox name="repeat" />}
          onPress={() => setEdited({ gift, isOpen: true })}
          testID="scheduled-gift"
        />
      ))}
      <KitDialog
        title={t('editGift')}
        isVisible={Boolean(edited?.isOpen)}
        onClose={() => edited && close(edited)}>
        {edited && <EditGiftModal gift={edited.gift} onClose={() => close(edited)} />}
      </KitDialog>
    </>
  );
}

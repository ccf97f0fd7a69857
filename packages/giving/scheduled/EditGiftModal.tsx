/*
 * Loads fresh details of a listed gift and shows the edit form once they have arrived, with the
 * delete dialog beside it. Until then, or if loading fails, the load status takes the form's place
 * and the delete link stays available. That works because deleting uses the gift from the list and
 * doesn't wait for the details.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { KitDialog, KitLink, LoadStatus } from '~/kit/KitComponents';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';
import { isNotFound } from '~/kit/utilities/failures';

import { useDonorToken } from '../hooks/useDonorToken';
import type { RecurringDonation } from '../services/donationRecords';
import { DonationsService } from '../services/DonationsService';
import { loadTerminal } from '../services/loadTerminal';
import { PaymentsService } from '../services/PaymentsService';
import { DeleteGiftModal } from './DeleteGiftModal';
import { EditGiftForm } from './EditGiftForm';

/**
 * Undefined if the gift has no embedded payment source, in which case `loadMethod` returns null
 * without a request.
 */
const methodIdOf = ({ _embedded }: RecurringDonation) => _embedded?.['payment-source']?.id;

/**
 * What the form needs. The gift is loaded again, because it may have been charged or changed since the
 * list was loaded.
 */
function useGiftDetails(listed: RecurringDonation) {
  const { app } = useShellContext();
  const getToken = useDonorToken();
  // a gift that is opened again while its modal closes would show the data from before the change
  const [openingId] = useState(() => Math.random());

  async function loadMethod(read: { token?: string; signal: AbortSignal }, id?: string) {
    if (!id) return null;
    const response = await PaymentsService.GetInstrument({ ...read, id, includes: ['end-user'] });
    // the donor has deleted it, and can select another one
    return isNotFound(response) ? null : jsonOf(response);
  }

  return useLoad(
    ['scheduled-gift', listed.id, openingId],
    async ({ signal }, id) => {
      const read = { token: await getToken(), signal };
      // The method is requested by the id from the list, so it needn't wait for the gift. This
      // guess is checked below.
      const [terminal, loaded, method] = await Promise.all([
        loadTerminal({ appKey: app.appKey, recurringID: id, signal }),
        DonationsService.GetRecurringDonation({ ...read, id }).then(jsonOf),
        loadMethod(read, methodIdOf(listed)),
      ]);
      // Loaded fields win, and fields absent from the answer keep their listed value. The merge is
      // shallow: a loaded `_embedded` replaces the listed one as a whole.
      const gift = { ...listed, ...loaded };
      // If the payment source has changed since the list was loaded, the method fetched above is
      // the wrong one, and a second request gets the current one. Otherwise it is used as it is.
      const isSameMethod = methodIdOf(gift) === methodIdOf(listed);
      return {
        terminal,
        gift,
        method: isSameMethod ? method : await loadMethod(read, methodIdOf(gift)),
      };
    },
    { keepsLast: false },
  );
}

interface EditGiftModalProps {
  gift: RecurringDonation;
  onClose(): void;
}

/** Changes or deletes a scheduled gift. */
export function EditGiftModal({ gift, onClose }: EditGiftModalProps) {
  const { t } = useTranslation('giving');
  const details = useGiftDetails(gift);
  const [isDeleting, setDeleting] = useState(false);

  // Built once for both places below: inside the form, or under the load status.
  const deleteLink = (
    <KitLink bold color={KitColors.R500} underline="hover" onPress={() => setDeleting(true)}>
      {t('deleteGift')}
    </KitLink>
  );
  return (
    <>
      {details.data ? (
        <EditGiftForm {...details.data} onClose={onClose} deleteLink={deleteLink} />
      ) : (
        <>
          <LoadStatus load={details} />
          {deleteLink}
        </>
      )}
      <KitDialog title={t('deleteGift')} isVisible={isDeleting} onClose={() => setDeleting(false)}>
        <DeleteGiftModal gift={gift} onCancel={() => setDeleting(false)} onDeleted={onClose} />
      </KitDialog>
    </>
  );
}

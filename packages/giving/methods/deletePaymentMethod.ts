import { handleError, isGone, type ServiceResponse } from '~/service/ServiceResponse';

import { DonationsService } from '../services/DonationsService';
import { loadScheduledGifts } from '../services/loadScheduledGifts';
import { PaymentsService } from '../services/PaymentsService';

interface Deletion {
  id: string;
  appKey: string;
  token?: string;
}

/** Without a status the donor sees the general message, not the service's own. */
const failure = handleError({});

/**
 * Deletes a card or bank account, after the scheduled gifts of this app that it pays. If one of these
 * can't be deleted, it stays: otherwise the gift would go on without being paid.
 */
export async function deletePaymentMethod({
  id,
  appKey,
  token,
}: Deletion): Promise<ServiceResponse> {
  const filters = [['app_key', appKey] as const, ['paysource.id', id] as const];
  const gifts = await loadScheduledGifts({ token, filters }).catch(() => undefined);
  if (!gifts) return failure;
  const deletions = await Promise.all(
    gifts.map(gift => DonationsService.DeleteRecurringDonation({ id: gift.id, token })),
  );
  if (!deletions.every(isGone)) return failure;
  const response = await PaymentsService.DeleteInstrument({ id, token });
  return isGone(response) ? response : failure;
}

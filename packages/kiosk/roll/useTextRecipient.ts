import { jsonOf } from '~/kit/loading/jsonOf';
import type { CheckIn } from '~/service/CheckInService';
import { NotificationsService } from '~/service/NotificationsService';

import { withCountryCode } from '../people/phoneNumbers';
import { useKioskLoad } from '../useKioskLoad';

/** The number of the adult who has checked a child in, and whether they want no text messages. */
export function useTextRecipient({ _embedded }: CheckIn) {
  const phone = withCountryCode(_embedded?.['by-profile-snapshot']?.phone?.trim());
  const { data: isOptedOut = false } = useKioskLoad(
    phone && ['opted-out', phone],
    async (read, phone) => {
      const response = await NotificationsService.GetBlockedRecipients({
        ...read,
        filters: [['phone', phone]],
      });
      const blocked = jsonOf(response)._embedded?.['blocked-recipients'] ?? [];
      return blocked.some(recipient => recipient.phone === phone);
    },
  );
  return { phone, isOptedOut };
}

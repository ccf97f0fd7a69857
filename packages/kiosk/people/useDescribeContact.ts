import type { PeopleProfile } from '~/service/PeopleService';

import { useCheckInContext } from '../CheckInContext';
import { formatCheckInPhoneNumber } from './phoneNumbers';

/**
 * Returns a function that gives somebody's number and address as texts, empty if there is none. Visitors
 * see just enough to recognise their own, because they may have found a stranger. Staff see everything.
 */
export function useDescribeContact() {
  const { isRollCall } = useCheckInContext();
  return ({ phone, email, _embedded }: PeopleProfile) => {
    const account = _embedded?.['end-user'];
    const number = formatCheckInPhoneNumber(phone || account?.phone);
    const address = email || account?.email || '';
    return isRollCall
      ? { phone: number, email: address }
      : {
          phone: number && `*** ${number.slice(-2)}`,
          email: address.replace(/^(.)[^@]*/, '$1***'),
        };
  };
}

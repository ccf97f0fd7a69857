import type { CheckIn } from '~/service/CheckInService';

import { endUserIdOf } from './endUserIdOf';

/** Siblings have the same code, so those without an account are told apart by their profiles. */
const personOf = (record: CheckIn) =>
  endUserIdOf(record) ?? record._embedded?.['profile-snapshot']?.id;

const isSamePerson = (a: CheckIn, b: CheckIn) => personOf(a) === personOf(b);

/** Compares the timestamps as strings: all of them are in UTC. */
const isLater = ({ created_at: a = '' }: CheckIn, { created_at: b = '' }: CheckIn) => a > b;

/**
 * The check-ins and check-outs that still hold. A later check-out with the same code ends a check-in,
 * and any later check-in of the same person ends a check-out.
 */
export const getFilteredCheckIns = (checkIns: CheckIn[] = [], checkOuts: CheckIn[] = []) => ({
  filteredCheckIns: checkIns.filter(
    checkIn =>
      !checkOuts.some(
        checkOut =>
          isSamePerson(checkOut, checkIn) &&
          checkOut.label_code === checkIn.label_code &&
          isLater(checkOut, checkIn),
      ),
  ),
  filteredCheckOuts: checkOuts.filter(
    checkOut =>
      !checkIns.some(checkIn => isSamePerson(checkIn, checkOut) && isLater(checkIn, checkOut)),
  ),
});

import { useState } from 'react';

import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { useHouseholdMembers } from '~/checkIn/households';
import { useShellContext } from '~/kit/ShellContext';
import type { PeopleHousehold, PeopleProfile } from '~/service/PeopleService';

import { loadLatestRecord } from '../attendance/loadLatestRecord';
import { useCheckInContext } from '../CheckInContext';
import { isNewProfile } from '../people/isNewProfile';
import { useKioskLoad } from '../useKioskLoad';

/**
 * The adult on the labels: whoever has searched, or else the first adult of the household. There is none
 * if several adults have just been added to a household without any: then people choose.
 */
export function useContact(household: PeopleHousehold) {
  const { adultCheckingIn, setAdultCheckingIn } = useCheckInContext();
  const { adults } = useHouseholdMembers(household);
  const [hadAdults] = useState(adults.length > 0);
  const [verified, setVerified] = useState<{ id: string; phone: string }>();

  // the adult of an earlier visit belongs to another household
  const first = hadAdults || adults.length === 1 ? adults.at(0) : undefined;
  const found = adults.find(({ id }) => id === adultCheckingIn?.id) ?? first;
  const isVerified = verified !== undefined && verified.id === found?.id;
  const adult = found && isVerified ? { ...found, phone: verified.phone } : found;
  const hasCheckedIn = useHasCheckedIn(found);

  return {
    adult,
    setAdult: setAdultCheckingIn,
    /** Whoever hasn't used the check-in before confirms the number for emergencies. */
    needsPhone: !isVerified && !(adult?.phone && (hasCheckedIn || isNewProfile(adult))),
    /** Returns the contact with the number that was confirmed. */
    verify(phone: string) {
      if (found) setVerified({ id: found.id, phone });
      return found && { ...found, phone };
    },
  };
}

/** Whether an adult has ever checked somebody in. */
function useHasCheckedIn(adult?: PeopleProfile) {
  const { orgKey } = useShellContext().app;
  const endUserId = adult && endUserIdOf(adult);
  const { data } = useKioskLoad(
    endUserId && ['check-ins-by', orgKey, endUserId],
    async (read, orgKey, id) => {
      const latest = await loadLatestRecord({
        ...read,
        filters: [
          ['org_key', orgKey],
          ['by-end-user.id', id],
        ],
      });
      return Boolean(latest);
    },
  );
  return data;
}

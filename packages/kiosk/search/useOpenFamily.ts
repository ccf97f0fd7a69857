import { useCheckInContext } from '~/checkIn/CheckInContext';
import { useRouter } from '~/kit/navigation/useRouter';

import { Routes } from '../navigation/Routes';
import type { Family } from './findFamily';

/** Goes on with the household that was found, or with the choice between several adults. */
export function useOpenFamily() {
  const { setAdultCheckingIn, setSelectedHousehold, setMatchedAdultProfileIds } =
    useCheckInContext();
  const { push } = useRouter();
  return ({ adults, household }: Family) => {
    if (adults.length > 1) {
      setMatchedAdultProfileIds(adults.map(({ id }) => id));
      push(Routes.chooseAProfile);
    } else {
      setAdultCheckingIn(adults[0]);
      setSelectedHousehold(household);
      push(Routes.householdCheckIn);
    }
  };
}

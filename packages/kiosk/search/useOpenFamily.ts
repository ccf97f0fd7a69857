import { useRouter } from '~/kit/navigation/useRouter';

import { useCheckInContext } from '../CheckInContext';
import { Routes } from '../navigation/Routes';
import type { Family } from './findFamily';

/** Goes on with the household that was found. Without one, people say who of the adults they are. */
export function useOpenFamily() {
  const { setAdultCheckingIn, setSelectedHousehold, setMatchedAdultProfileIds } =
    useCheckInContext();
  const { push } = useRouter();
  return ({ adults, household }: Family) => {
    if (household) {
      setAdultCheckingIn(adults[0]);
      setSelectedHousehold(household);
      push(Routes.householdCheckIn);
    } else {
      setMatchedAdultProfileIds(adults.map(({ id }) => id));
      push(Routes.chooseAProfile);
    }
  };
}

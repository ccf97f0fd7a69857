import { useRouter } from '~/kit/navigation/useRouter';
import type { CheckInEvent } from '~/service/EventsService';
import type { PeopleHousehold } from '~/service/PeopleService';

import { useCheckInContext } from '../CheckInContext';

/** Returns a function with which staff begin to check a family in, on one of the visitors' pages. */
export function useRollCall() {
  const { push } = useRouter();
  const { setIsRollCall, resetCheckInState, setEvent, setSelectedHousehold } = useCheckInContext();
  return (event: CheckInEvent, path: string, household?: PeopleHousehold) => {
    resetCheckInState();
    setIsRollCall(true);
    setEvent(event);
    setSelectedHousehold(household);
    push(path);
  };
}

import { useRouter } from '~/kit/navigation/useRouter';

import { useCheckInContext } from '../CheckInContext';
import { Routes } from '../navigation/Routes';

/** Opens the form for new people, filled in with what somebody has searched for. */
export function useSignUp() {
  const { setTypedContact } = useCheckInContext();
  const { push } = useRouter();
  // not in the address, which the browser would remember
  return (contact?: Parameters<typeof setTypedContact>[0]) => {
    setTypedContact(contact);
    push(Routes.addProfile);
  };
}

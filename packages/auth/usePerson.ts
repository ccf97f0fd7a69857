import { useSyncExternalStore } from 'react';

import { authEvents } from './authEvents';
import { getPersonNumber } from './tokenStore';

function listen(onChange: () => void) {
  const stops = (['UserLeft', 'AuthorizationChanged'] as const).map(event =>
    authEvents.listen(event, onChange, 'usePerson'),
  );
  return () => stops.forEach(stop => stop());
}

/**
 * A different number for each person who signs in; 0 while nobody is signed in. It separates the
 * loaded data of users, because the user's id arrives late and can fail to load.
 */
export const usePerson = () => useSyncExternalStore(listen, getPersonNumber);

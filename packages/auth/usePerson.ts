import { useSyncExternalStore } from 'react';

import { forgetPersonalLoads } from '~/kit/loading/invalidate';

import { AuthService } from './AuthService';

/** How many people have left since the process started. */
let departures = 0;

AuthService.addListener(
  'UserLeft',
  () => {
    departures++;
    forgetPersonalLoads();
  },
  'usePerson',
);

const getPerson = () => (AuthService.quenterraAccessToken ? departures + 1 : 0);

function listen(onChange: () => void) {
  const stops = (['UserLeft', 'AuthorizationChanged'] as const).map(event =>
    AuthService.addListener(event, onChange, 'usePerson'),
  );
  return () => stops.forEach(stop => stop());
}

/**
 * A number for the signed-in person: everybody who signs in gets another one, and it is 0 while nobody
 * is signed in. Loads are kept apart by it, since the user's id comes late and can fail to come.
 */
export const usePerson = () => useSyncExternalStore(listen, getPerson);

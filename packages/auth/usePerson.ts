import { useSyncExternalStore } from 'react';

import { forgetPersonalLoads } from '~/kit/loading/invalidate';

import { AuthService } from './AuthService';

/** How often a user has signed out, or was replaced by another one, since the process started. */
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
 * A different number for each person who signs in; 0 while nobody is signed in. It separates the
 * loaded data of users, because the user's id arrives late and can fail to load.
 */
export const usePerson = () => useSyncExternalStore(listen, getPerson);

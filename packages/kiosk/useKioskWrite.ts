import { useWrite } from '~/auth/useWrite';

import { useKioskContext } from './KioskContext';

/** Sends the changes that people make at a kiosk, as `useWrite` does, with the kiosk's token. */
export function useKioskWrite<Name extends string>() {
  const { token, checkRefreshToken } = useKioskContext();
  return useWrite<Name>({ getToken: () => checkRefreshToken().catch(() => token) });
}

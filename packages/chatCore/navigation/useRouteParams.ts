import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';

/** The parameters of the current screen. In browsers they can also come from the address. */
export const useRouteParams = <Params extends object>(): Partial<Params> =>
  useContext(NavigationRouteContext)?.params ?? {};

import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { getIdInRoute } from './routeTable';

/**
 * The id of the screen. The first screen gets it from the route with which the shell has opened the
 * stack, all others from their own path.
 */
export function useRouteIdParam(route = '') {
  const navigation = useNavigation();
  const ownId = (useRoute().params as { id?: string } | undefined)?.id;
  const id = ownId ?? getIdInRoute(route);
  const isMissing = ownId === undefined;
  useEffect(() => {
    if (isMissing) navigation.setParams({ id } as never);
  }, [isMissing, id, navigation]);
  return id;
}

import { NavigationContainerRefContext } from '@react-navigation/native';
import { useContext } from 'react';

import { useBackButton } from '../hooks/useBackButton';

/**
 * The first child of each `NavigationContainer`. The container has the same handler for Android's back
 * button, but that one can't move to the front with its root (see `BackHandlersProvider`).
 */
export function ContainerBackButton() {
  const container = useContext(NavigationContainerRefContext);
  useBackButton(true, () => {
    if (!container?.canGoBack()) return false;
    container.goBack();
  });
  return null;
}

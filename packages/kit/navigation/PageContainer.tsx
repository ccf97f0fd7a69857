// eslint-disable-next-line no-restricted-imports -- `PageContainer` adds the back button that it lacks
import { NavigationContainer, NavigationContainerRefContext } from '@react-navigation/native';
import { useContext } from 'react';

import { useBackButton } from '../hooks/useBackButton';

type ContainerProps<Params extends object> = Parameters<typeof NavigationContainer<Params>>[0];

/** React Navigation's container, for the pages of a root. Screens set the title of a web page themselves. */
export const PageContainer = <Params extends object>({
  children,
  ...props
}: ContainerProps<Params>) => (
  <NavigationContainer {...props} documentTitle={{ enabled: false }}>
    <BackButton />
    {children}
  </NavigationContainer>
);

/**
 * The container has the same handler for Android's back button, but that one can't move to the front with
 * its root (see `BackHandlersProvider`). This one comes before the pages, so theirs get the press first.
 */
function BackButton() {
  const container = useContext(NavigationContainerRefContext);
  useBackButton(true, () => {
    if (!container?.canGoBack()) return false;
    container.goBack();
  });
  return null;
}

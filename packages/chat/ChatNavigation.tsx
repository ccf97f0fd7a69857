/*
 * Connects the navigator of the chat to the browser's address, the document title, the favicon and
 * the module commands. The container's ref is shared: the commands get it together with the name
 * of the current route, and the effect below uses it to reset the screens when the person changes.
 */
import { CommonActions, useNavigationContainerRef } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { usePerson } from '~/auth/usePerson';
import { useStoredApp } from '~/chatCore/useStoredApp';
import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { useFavicon } from '~/kit/hooks/useFavicon';
import { PageContainer } from '~/kit/navigation/PageContainer';
import { useNavigationTheme } from '~/kit/navigation/useNavigationTheme';
import { useShellContext } from '~/kit/ShellContext';

import { chatConstants } from './chatConstants';
import { AppNavigator } from './navigation/AppNavigator';
import { createChatLinking } from './navigation/chatLinking';
import { useModuleCommands } from './navigation/useModuleCommands';

/** The screens of the chat. In browsers each has its own address. */
export function ChatNavigation() {
  const { t } = useTranslation('messaging');
  const { appKey, title } = useShellContext().app;
  const container = useNavigationContainerRef<Record<string, object | undefined>>();
  const [currentRouteName, setCurrentRouteName] = useState<string>();
  // Kept in state so that each render passes the same object. It is built with the app key of the
  // first render.
  const [linking] = useState(() => createChatLinking(appKey));
  const theme = useNavigationTheme();
  const person = usePerson();

  useDocumentTitle(title, t('messaging'));
  useFavicon(appKey);
  useStoredApp();
  useModuleCommands(container, currentRouteName);

  // the screens may show what belongs to the last user
  const lastPerson = useRef(person);
  useEffect(() => {
    // Signing in, from no person to one, resets nothing. Signing out or changing to another person
    // does. The objects are compared by identity.
    const hasLeft = lastPerson.current && lastPerson.current !== person;
    lastPerson.current = person;
    if (hasLeft && container.isReady())
      container.dispatch(CommonActions.reset({ routes: [{ name: chatConstants.APP_STACK }] }));
  }, [person, container]);

  // Needed for both events, since `onStateChange` does not report the initial state.
  const readRoute = () => setCurrentRouteName(container.getCurrentRoute()?.name);
  return (
    <PageContainer
      ref={container}
      theme={theme}
      linking={linking}
      onReady={readRoute}
      onStateChange={readRoute}>
      <AppNavigator appKey={appKey} />
    </PageContainer>
  );
}

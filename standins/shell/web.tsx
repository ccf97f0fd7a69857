import { createRoot } from 'react-dom/client';
import { AppRegistry, type RootTag } from 'react-native';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

import { isSignInReturn, isWebAppPage, onlyRoot } from './address';
import './keld';
import { launchProps } from './native/app';
import { addressedContent, rootContent } from './native/content';
import { completeRegistry } from './native/roots';
import { Notice } from './phone/Notice';
import { analyticsEvents } from './webApp/analyticsEvents';
import { chatAppKey, isGroupsPage } from './webApp/chatPages';
import { isElementPage, showElement } from './webApp/elementPage';
import { isKioskPage } from './webApp/kioskPages';
import { searchProps } from './webApp/searchPages';
import { WebsitePage, websitePage } from './websitePages';

/** Shows Keld like an ordinary web page, without a phone and without a bridge. */
export function startWebPage() {
  const view = document.getElementById('root')!;
  if (websitePage) return createRoot(view).render(<WebsitePage {...websitePage} />);
  completeRegistry();
  Object.assign(window, { shell: { registry: AppRegistry, analyticsEvents } }); // for tests

  if (isElementPage) return showElement(view, AppRegistry);
  const content = getContent();
  if ('note' in content) return createRoot(view).render(<Notice {...content} />);
  AppRegistry.runApplication(content.root, {
    rootTag: view as unknown as RootTag,
    initialProps: content.props,
  });
}

function getContent() {
  if (isSignInReturn && location.search && !sessionStorage[chatMark]) return signInReturn();
  if (chatAppKey) {
    sessionStorage[chatMark] = true;
    const props = { ...launchProps(), appKey: chatAppKey };
    return isGroupsPage
      ? rootContent('Groups', { ...props, pathPrefix: chatAppKey })
      : rootContent('Chat', props);
  }
  delete sessionStorage[chatMark];
  if (searchProps) return rootContent('Search', { ...launchProps(), ...searchProps });
  if (isKioskPage) return rootContent('CheckInKiosk', {});
  return isWebAppPage ? rootContent('WebApp', {}) : addressedContent(onlyRoot ?? 'Dev');
}

/** Says in `sessionStorage` that this tab shows the chat, which then also ends the sign-in. */
const chatMark = 'standins:chat';

/** The root that reads the tokens from the URL, then closes the window or shows the app again. */
const signInReturn = () =>
  rootContent('AuthRedirect', {
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    redirectUrl: '/?device=web',
  });

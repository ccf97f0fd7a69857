/*
 * Decides what the chat shows at launch, and wraps its screens in the contexts they need. A return
 * from sign-in is handled first and leads to a redirect; without an app key there is a "not found"
 * screen; otherwise `ChatNavigation` is rendered inside the providers. `ChatProviders` holds the
 * inner ones, among them the Redux store and the chat session.
 */
import { type ReactNode, useState } from 'react';
import { LogBox } from 'react-native';
import { Provider } from 'react-redux';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { NotFoundScreen } from '~/app/NotFoundScreen';
import { AuthRedirect } from '~/auth/AuthRedirect';
import { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';
import { EmojiPickerProvider } from '~/chatClient/EmojiPickerContext';
import { messagingWebRoutes } from '~/chatCore/navigation/messagingWebRoutes';
import { ChatSession } from '~/chatCore/session/ChatAuthContext';
import chatStore from '~/chatCore/store/chatStore';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { featureFlagClient } from '~/kit/featureFlags/client';
import { FeatureFlagProvider } from '~/kit/featureFlags/FeatureFlagProvider';
import { hostPlatform } from '~/kit/host';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { ModuleCommandContextProvider } from '~/kit/ModuleCommandContext';
import { getWebBasePath } from '~/kit/navigation/getWebBasePath';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { ChatNavigation } from './ChatNavigation';

// Runs on import, and hides the log notifications of the whole JavaScript app, not just those of
// the chat.
LogBox.ignoreAllLogs();

/** The root "Chat": the conversations of a church. On the web it is an app of its own. */
export function Chat(props: LaunchProps) {
  // Read once, on the first render, so a later change of the address does not switch the branch
  // while the redirect is at work.
  const [hasTokens] = useState(isSignInReturn);
  // Stands before the check of the app key, because a sign-in can also return without one. The
  // user then goes to the base path instead of the "not found" screen.
  if (hasTokens) {
    return (
      <AuthRedirect
        authProviderId={QUENTERRA_AUTH_PROVIDER_ID}
        redirectUrl={props.appKey ? messagingWebRoutes.channels(props.appKey) : getWebBasePath()}
      />
    );
  }
  if (!props.appKey) return <NotFoundScreen />;
  return (
    <SourceContextProvider source={SOURCE_TYPES.MESSAGING}>
      <ApplicationContextProvider {...props}>
        <FeatureFlagProvider
          unleashInstance={featureFlagClient}
          appKey={props.appKey}
          source="messaging">
          <ChatProviders {...props}>
            <ChatNavigation />
          </ChatProviders>
        </FeatureFlagProvider>
      </ApplicationContextProvider>
    </SourceContextProvider>
  );
}

/** Whether an auth provider has sent the user back to this page, with the tokens in the address. */
function isSignInReturn() {
  // The platform is checked first, as `location` is something of the browser. A path such as
  // "/x/auth" matches, but "/x/auth/" does not.
  if (hostPlatform !== 'web' || !/\/auth$/.test(location.pathname)) return false;
  const query = new URLSearchParams(location.search);
  return query.has('access_token') || query.has('tov_token');
}

/**
 * The store is outside the session and the screens, because the hooks of react-redux work only
 * below its `Provider`.
 */
function ChatProviders({ children, ...props }: LaunchProps & { children: ReactNode }) {
  return (
    <ModuleCommandContextProvider props={props}>
      <Provider store={chatStore}>
        <ChatSession>
          <ThemeContextWrapper theme="light">
            <SizeClassContextProvider>
              <KitSafeAreaProvider>
                <EmojiPickerProvider isSmall>{children}</EmojiPickerProvider>
              </KitSafeAreaProvider>
            </SizeClassContextProvider>
          </ThemeContextWrapper>
        </ChatSession>
      </Provider>
    </ModuleCommandContextProvider>
  );
}

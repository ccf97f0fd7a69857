import type { ReactNode } from 'react';

import { AuthScreen } from '~/auth/AuthScreen';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { useShellContext } from '~/kit/ShellContext';

import { ChatReady, useChatAuth } from '../session/ChatAuthContext';

/** Shows the sign-in to people who are signed out, and to others the children, once the chat is ready. */
export function ChatAuthBoundary({ children }: { children?: ReactNode }) {
  const { isAuthenticated, isReady } = useChatAuth();
  const { appKey } = useShellContext().app;
  if (isAuthenticated || !isReady) return <ChatReady>{children}</ChatReady>;
  return (
    <AuthScreen
      appKey={appKey}
      openInNewTab
      customReturnUrl={`${getEnvironment().host}/${encodeURIComponent(appKey)}/auth`}
      targetAuthProviderId={QUENTERRA_AUTH_PROVIDER_ID}
    />
  );
}

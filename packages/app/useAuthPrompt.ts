import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useAuth } from '~/auth/AuthContext';
import { authenticate } from '~/auth/authenticate';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { useScreenVisibility } from '~/kit/ScreenVisibility';

interface AuthPromptOptions {
  showLoginOptions(): void;
  /** A container app has no token of another provider: after a sign-in, its pages would ask again. */
  isContainer?: boolean;
}

interface SignInRequest {
  appKey: string;
  orgKey: string;
  source: string;
  targetAuthProviderId: string;
  customReturnUrl?: string;
  openInNewTab?: boolean;
}

/**
 * Starts a sign-in when `dispatchAuthPrompt` is called. If the app has only one auth provider, its page
 * opens at once. Otherwise this calls `showLoginOptions`, also when the providers can't be loaded.
 * Until the requested provider is in the list, and while another screen covers this one, the request
 * waits. It is dropped if somebody signs in meanwhile.
 */
export function useAuthPrompt({ showLoginOptions, isContainer }: AuthPromptOptions) {
  const { providers, loginEnabledProviders, retryAuthProviders, person } = useAuth();
  // may become true after the request, because guests don't wait for the providers
  const areUnknown = Boolean(retryAuthProviders);
  const isVisible = useScreenVisibility();
  const [request, dispatchAuthPrompt] = useState<SignInRequest>();
  const handled = useRef<SignInRequest>(undefined);

  const handle = useEffectEvent((newRequest: SignInRequest) => {
    const { targetAuthProviderId: targetId } = newRequest;
    if (isContainer && targetId !== QUENTERRA_AUTH_PROVIDER_ID) return;
    const targetProvider = providers.find(({ authproviderid }) => authproviderid === targetId);
    const canSignIn = targetProvider && loginEnabledProviders.length > 0;
    if (!canSignIn && !areUnknown) return;
    handled.current = newRequest;
    if (loginEnabledProviders.length !== 1) return showLoginOptions();
    authenticate({ ...newRequest, provider: loginEnabledProviders[0], targetProvider });
  });
  useEffect(() => {
    if (request && request !== handled.current && isVisible) handle(request);
  }, [request, providers, loginEnabledProviders, areUnknown, isVisible]);

  useOnChange(person, () => {
    if (person) dispatchAuthPrompt(undefined);
  });

  return { dispatchAuthPrompt };
}

import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useAuth } from '~/auth/AuthContext';
import { authenticate } from '~/auth/authenticate';

interface SignInRequest {
  appKey: string;
  orgKey: string;
  source: string;
  targetAuthProviderId: string;
  customReturnUrl?: string;
  openInNewTab?: boolean;
}

/**
 * Lets the user sign in: at once where there is one way, else by showing the ways there are, or that
 * nobody knows them now. A request waits for an auth provider that the app doesn't have yet.
 */
export function useAuthPrompt({ showLoginOptions }: { showLoginOptions(): void }) {
  const { providers, loginEnabledProviders, retryAuthProviders } = useAuth();
  // known only some time after a guest's screens have appeared
  const areUnknown = Boolean(retryAuthProviders);
  const [request, dispatchAuthPrompt] = useState<SignInRequest>();
  const answered = useRef<SignInRequest>(undefined);

  const answer = useEffectEvent((wanted: SignInRequest) => {
    const targetProvider = providers.find(
      provider => provider.authproviderid === wanted.targetAuthProviderId,
    );
    const canSignIn = targetProvider && loginEnabledProviders.length > 0;
    if (!canSignIn && !areUnknown) return;
    answered.current = wanted;
    if (loginEnabledProviders.length !== 1) return showLoginOptions();
    authenticate({ ...wanted, provider: loginEnabledProviders[0], targetProvider });
  });
  useEffect(() => {
    if (request && request !== answered.current) answer(request);
  }, [request, providers, loginEnabledProviders, areUnknown]);

  return { dispatchAuthPrompt };
}

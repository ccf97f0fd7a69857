import { useEffect, useEffectEvent, useState } from 'react';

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
 * Lets the user sign in: at once where there is one way, else by showing the ways there are. A
 * request waits until the app's auth providers are known.
 */
export function useAuthPrompt({ showLoginOptions }: { showLoginOptions(): void }) {
  const { providers, loginEnabledProviders } = useAuth();
  const [request, dispatchAuthPrompt] = useState<SignInRequest>();

  const answer = useEffectEvent((wanted: SignInRequest) => {
    const targetProvider = providers.find(
      provider => provider.authproviderid === wanted.targetAuthProviderId,
    );
    if (!targetProvider || !loginEnabledProviders.length) return;
    dispatchAuthPrompt(undefined);
    if (loginEnabledProviders.length > 1) return showLoginOptions();
    authenticate({ ...wanted, provider: loginEnabledProviders[0], targetProvider });
  });
  useEffect(() => {
    if (request) answer(request);
  }, [request, providers, loginEnabledProviders]);

  return { dispatchAuthPrompt };
}

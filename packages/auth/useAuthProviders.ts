import { useEffect, useEffectEvent } from 'react';

import { QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useLoad } from '~/kit/hooks/useLoad';

import { type AuthProviderRecord, excludeSocialAuthProviders } from './AuthProviderRecord';
import { fetchAuthProviders, getStoredAuthProviders } from './fetchAuthProviders';

const retryMs = 10_000;

const listsOf = (providers: AuthProviderRecord[]) => {
  const targetProviders = excludeSocialAuthProviders(providers).filter(
    provider => provider.authproviderid !== QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  );
  return {
    providers,
    loginEnabledProviders: providers.filter(provider => provider.enable_login),
    /** Those whose tokens the app needs. */
    targetProviders,
    targetProviderIds: [...new Set(targetProviders.map(provider => provider.authproviderid))],
  };
};

export const noAuthProviders = listsOf([]);

/** The ways to sign in to an app: what the device knows at once, then what is new. */
export function useAuthProviders(keys: { appKey?: string; orgKey?: string }) {
  const load = useLoad(
    keys.appKey || keys.orgKey ? `${keys.appKey} ${keys.orgKey}` : undefined,
    async ({ getFromCache }) => {
      const list = await (getFromCache ? getStoredAuthProviders(keys) : fetchAuthProviders(keys));
      return { ok: Boolean(list), body: list && listsOf(list) };
    },
    { storedFirst: true },
  );

  const hasFailed = load.status === 'failed';
  const tryAgain = useEffectEvent(load.reload);
  useEffect(() => {
    if (!hasFailed) return;
    const timer = setTimeout(tryAgain, retryMs);
    return () => clearTimeout(timer);
  }, [hasFailed]);

  return load;
}

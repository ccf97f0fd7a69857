/*
 * Loads an app's auth providers and derives the subsets that sign-in and token handling need, so
 * that consumers get them ready-made with the result.
 */
import { QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useLoad } from '~/kit/loading/useLoad';

import { type AuthProviderRecord, excludeSocialAuthProviders } from './AuthProviderRecord';
import { fetchAuthProviders, getStoredAuthProviders } from './fetchAuthProviders';

const listsOf = (providers: AuthProviderRecord[]) => {
  // Social and phone providers drop out here, but stay in `providers` and, if enabled, in
  // `loginEnabledProviders`.
  const targetProviders = excludeSocialAuthProviders(providers).filter(
    provider => provider.authproviderid !== QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  );
  // Records may share a provider id, so the Set reduces ids such as a, a, b to a, b.
  return {
    providers,
    loginEnabledProviders: providers.filter(provider => provider.enable_login),
    /** The providers whose tokens the app needs. */
    targetProviders,
    targetProviderIds: [...new Set(targetProviders.map(provider => provider.authproviderid))],
  };
};

export const noAuthProviders = listsOf([]);

/** Loads the auth providers of an app. Returns the stored list until the new one is loaded. */
export const useAuthProviders = ({ appKey, orgKey }: { appKey?: string; orgKey?: string }) =>
  useLoad(
    (appKey || orgKey) && ['auth-providers', { appKey, orgKey }],
    async ({ getFromCache }, keys) => {
      // A missing stored list is passed on as it is, so it is not mistaken for an app without
      // providers.
      const list = await (getFromCache ? getStoredAuthProviders(keys) : fetchAuthProviders(keys));
      return list && listsOf(list);
    },
    { storedFirst: true, isPublic: true, retries: true },
  );

import debug from 'debug';
import {
  createContext,
  type ReactNode,
  type RefObject,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import type { AppRecord } from '~/service/AccountsService';

import type { AuthProviderRecord } from './AuthProviderRecord';
import { AuthService } from './AuthService';
import { hasTokens } from './hasTokens';
import './signInMark'; // every page drops the mark of a sign-in that was given up
import type { AccessTokens } from './tokenStore';
import { noAuthProviders, useAuthProviders } from './useAuthProviders';
import { usePerson } from './usePerson';
import { useTokenRenewal } from './useTokenRenewal';

const log = debug('keld:kit:context:AuthContext');

type AuthContextValue = typeof noAuthProviders & {
  accessTokens: AccessTokens;
  /** A different number for each person who signs in; 0 while nobody is signed in. */
  person: number;
  /** The last `person` that was rendered. A component can still read it when it unmounts. */
  shownPerson: RefObject<number>;
  /** Whether there is a token; `validateToken` tells whether it can be used. */
  isAuthenticated: boolean;
  isFetchingAuthProviders: boolean;
  /** Asks for the app's auth providers again. Only there while they are unknown. */
  retryAuthProviders?(): void;
  /** The providers whose tokens the user has here: `targetProviders`, or the platform's own one. */
  tokenProviders: AuthProviderRecord[];
  /** Renews the user's tokens that have expired. `source` is the feature that needs them. */
  renewTokens(source: string): void;
  isAuthReady: boolean;
};

const AuthContext = createContext<AuthContextValue>({
  ...noAuthProviders,
  accessTokens: {},
  person: 0,
  shownPerson: { current: 0 },
  isAuthenticated: false,
  isFetchingAuthProviders: false,
  tokenProviders: [],
  renewTokens() {},
  isAuthReady: false,
});

export const useAuth = () => useContext(AuthContext);

/** The app's auth providers, from the nearest `AuthContextProvider`. */
export function useAuthProvidersFromContext() {
  const { providers, loginEnabledProviders, targetProviders, isFetchingAuthProviders } = useAuth();
  return { isFetchingAuthProviders, providers, loginEnabledProviders, targetProviders };
}

const listen = (onChange: () => void) =>
  AuthService.addListener('AuthorizationChanged', onChange, 'AuthContext');

/** The platform's own provider, which every app uses. */
const platformProvider: typeof noAuthProviders = {
  ...noAuthProviders,
  targetProviders: [{ authproviderid: QUENTERRA_AUTH_PROVIDER_ID }],
  targetProviderIds: [QUENTERRA_AUTH_PROVIDER_ID],
};

/** How long a root waits for the list of providers, if none is stored. */
const timeoutMs = 3000;

/**
 * Holds the app's auth providers and the user's tokens. For a signed-in user it renders its children
 * after the tokens are loaded from the device. For a guest it doesn't wait for the providers.
 *
 * People sign in to a container app with the providers of its organisation. It uses only the platform's
 * own token, which its member apps find on the device, too.
 */
export function AuthContextProvider(props: {
  appKey?: string;
  app: Pick<AppRecord, 'org_key' | 'is_container'>;
  /** A refresh token from the launch properties. */
  tovToken?: string;
  /** Rendered instead of the children while the tokens load. */
  waiting?: ReactNode;
  children?: ReactNode;
}) {
  const { app, tovToken, children } = props;
  const isContainer = Boolean(app.is_container);
  const hasProviders = !isContainer || Boolean(app.org_key);
  // a user's token may not name the container app, and would then be renewed again and again
  const appKey = isContainer ? undefined : props.appKey;

  const { status, data, isLoading, reload } = useAuthProviders(
    hasProviders ? { appKey: props.appKey, orgKey: app.org_key } : {},
  );
  const accessTokens = useSyncExternalStore(listen, AuthService.getAccessTokens);
  const person = usePerson();
  const shownPerson = useRef(0);
  const [isGuest, setGuest] = useState(false);
  const [isLoaded, setLoaded] = useState(false);
  const [isLate, setLate] = useState(false);

  useEffect(() => {
    if (!tovToken) void hasTokens().then(has => setGuest(!has));
  }, [tovToken]);

  useLayoutEffect(() => {
    shownPerson.current = person;
  }, [person]);

  useEffect(() => {
    const timer = setTimeout(setLate, timeoutMs, true);
    return () => clearTimeout(timer);
  }, []);

  const isUnknown = hasProviders && !data && (status === 'failed' || isLate);
  const lists = data ?? (isUnknown ? platformProvider : noAuthProviders);
  const { targetProviders, targetProviderIds } = isContainer ? platformProvider : lists;
  const needsTokens = targetProviders.length > 0;

  useEffect(() => {
    if (!needsTokens) return;
    AuthService.loadCredentials({ appKey, targetProviders, tovToken })
      .catch(error => log('could not load the tokens', error))
      .finally(() => setLoaded(true));
  }, [appKey, needsTokens, targetProviders, tovToken]);

  useTokenRenewal(appKey, targetProviderIds);

  const hasNoTokens = status === 'ready' && !needsTokens;
  if (!isLoaded && !hasNoTokens && !isGuest) return props.waiting;
  const value = {
    ...(isContainer ? noAuthProviders : lists),
    providers: lists.providers,
    loginEnabledProviders: lists.loginEnabledProviders,
    accessTokens,
    person,
    shownPerson,
    isAuthenticated: Boolean(accessTokens[QUENTERRA_AUTH_PROVIDER_ID]),
    isFetchingAuthProviders: isLoading,
    retryAuthProviders: isUnknown ? reload : undefined,
    tokenProviders: targetProviders,
    renewTokens: (source: string) =>
      void AuthService.refreshAccessTokens(appKey, targetProviderIds, source),
    isAuthReady: true,
  };
  return <AuthContext value={value}>{children}</AuthContext>;
}

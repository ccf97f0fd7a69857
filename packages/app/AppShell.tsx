/*
 * Stands between the loaded app record and the screens. It waits for a guest token and the user's
 * info, then merges them with the session into the shell data that screens read from context.
 * Screens send events back through `dispatchEvent`, which renews tokens, shows a message or starts
 * the sign-in prompt. That prompt is handed `showLoginOptions`, which loads the dialog on demand;
 * `isSigningIn` and the loaded component together decide whether a loader, the dialog or neither
 * is visible.
 */
import debug from 'debug';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useAuth } from '~/auth/AuthContext';
import { useSourceContext } from '~/auth/SourceContext';
import { useUserInfo } from '~/auth/useUserInfo';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { featureFlagClient } from '~/kit/featureFlags/client';
import { FeatureFlagProvider } from '~/kit/featureFlags/FeatureFlagProvider';
import { hostPlatform } from '~/kit/host';
import { LoaderOverPage, RootLoader, StartFailure } from '~/kit/loader/StartStates';
import { useRetryPress } from '~/kit/loading/useRetryPress';
import { loadScripts } from '~/kit/loadScripts';
import { takeLastPageMessage } from '~/kit/overlays/nextPageMessage';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { ShellContextProvider } from '~/kit/ShellContext';
import type { ShellData, ShellEvent } from '~/kit/ShellData';
import type { AppRecord } from '~/service/AccountsService';

import { buildShellData } from './buildShellData';
import type { LaunchProps } from './LaunchProps';
import { useAuthPrompt } from './useAuthPrompt';
import { useGuestToken } from './useGuestToken';

const log = debug('keld:nativeShell:context:application:context:');

const loadAuthModal = async () => (await import('~/auth/AuthModal')).AuthModal;

/** Gives the screens the shell data and the feature flags, and handles the events they dispatch. */
export function AppShell({ app, children, ...props }: LaunchProps & { app: AppRecord }) {
  const { accessTokens, person, renewTokens } = useAuth();
  const { userInfo, userInfoLoading } = useUserInfo(app.id);
  const guest = useGuestToken(app.id);
  const { isRetrying, retry } = useRetryPress(guest);
  // Goes along when tokens are renewed. A sign-in takes the source from its event instead: under a
  // root with "messaging", an `AUTHENTICATE_USER` without a source still sends "app".
  const source = useSourceContext() ?? 'app';
  const { showSnackbar } = useSnackbarContext();
  const { t } = useTranslation('common');
  /** Loaded at the first request to sign in. */
  const [AuthModal, setAuthModal] = useState<Awaited<ReturnType<typeof loadAuthModal>>>();
  const [isSigningIn, setSigningIn] = useState(false);
  // As an effect event it sees the current `showSnackbar` without being a dependency, so the
  // effect below can keep its empty list and run on mounting only.
  const showLastMessage = useEffectEvent(() => {
    const message = takeLastPageMessage();
    if (message) showSnackbar(message);
  });
  useEffect(() => showLastMessage(), []);
  // `showLoginOptions` can be passed before it is defined, because function declarations are
  // hoisted.
  const { dispatchAuthPrompt } = useAuthPrompt({
    showLoginOptions,
    isContainer: app.is_container,
  });
  useEffect(() => {
    if (hostPlatform !== 'web') return;
    // "Back" leaves the page that has asked for the sign-in, which lies above all pages, or still loads
    const leaveSignIn = () => {
      dispatchAuthPrompt(undefined);
      setSigningIn(false);
    };
    // runs before the router's listener, because the next page may ask for a sign-in, too
    const options = { capture: true };
    window.addEventListener('popstate', leaveSignIn, options);
    // The browser removes a listener only if the capture flag is the same as when it was added,
    // hence the shared `options`.
    return () => window.removeEventListener('popstate', leaveSignIn, options);
  }, [dispatchAuthPrompt]);

  // The flag is set before loading, so that a loader covers the page meanwhile. If the user goes
  // back during the load, the flag is false again by the time the dialog arrives, and it is
  // mounted but not visible.
  async function showLoginOptions() {
    setSigningIn(true);
    try {
      const loaded = await loadScripts(loadAuthModal);
      // React would call a bare component as an updater function, so it is wrapped in one that
      // returns it.
      setAuthModal(() => loaded);
    } catch {
      // Takes the loader away. `AuthModal` is still unset, so the next request loads it again.
      setSigningIn(false);
      showSnackbar(t('oopsSomethingWentWrongPleaseTryAgainLater'));
    }
  }

  // During a retry this is skipped, and without guest data the next line shows the loader. New
  // hooks belong above these returns, because React needs the same hook calls in every render.
  if (guest.status === 'failed' && !isRetrying) return <StartFailure code={553} onRetry={retry} />;
  if (!guest.data || userInfoLoading) return <RootLoader />;

  // Reads `shellData`, which is assigned further down. That works because screens can call this
  // only after the render has filled it.
  function dispatchEvent(event: ShellEvent) {
    const { appKey, orgKey } = shellData.app;
    switch (event.type) {
      case 'REFRESH_TOKEN':
        return renewTokens(source);
      case 'AUTHENTICATE_USER':
        return dispatchAuthPrompt({
          appKey: event.appKey ?? appKey,
          orgKey: event.orgKey ?? orgKey,
          source: event.source ?? 'app',
          targetAuthProviderId: event.targetAuthProviderId ?? QUENTERRA_AUTH_PROVIDER_ID,
          customReturnUrl: event.customReturnUrl,
          openInNewTab: event.openInNewTab,
        });
      case 'SET_SNACKBAR_MESSAGE':
        return showSnackbar(event.payload ?? '');
      // Events without a case, such as `DEAUTHENTICATE_USER`, are logged and change nothing here.
      default:
        log(`dispatchEvent not implemented in native shell: ${event.type}`);
    }
  }

  const { loginWithPhoneSupportedCountriesUrl, captchaConfig = {} } = props;
  // The entries after the spread win over any of the same name from `buildShellData`.
  const shellData: ShellData = {
    ...buildShellData(app, { guest: guest.data, accessTokens, person }, userInfo),
    appUrls: { loginWithPhoneSupportedCountriesUrl },
    captchaConfig,
    dispatchEvent,
  };
  return (
    <ShellContextProvider shellData={shellData}>
      <FeatureFlagProvider
        unleashInstance={featureFlagClient}
        appKey={shellData.app.appKey}
        source="native-shell">
        {children}
        {isSigningIn && !AuthModal && <LoaderOverPage />}
        {AuthModal && (
          <AuthModal
            appKey={shellData.app.appKey}
            targetAuthProviderId={QUENTERRA_AUTH_PROVIDER_ID}
            isVisible={isSigningIn}
            onClose={() => setSigningIn(false)}
          />
        )}
      </FeatureFlagProvider>
    </ShellContextProvider>
  );
}

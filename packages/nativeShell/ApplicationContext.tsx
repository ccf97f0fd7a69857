/*
 * Loads what an app needs before its screens can run, and shows a loader or a numbered error until
 * then. Control passes through two gates: the first waits for the app's record and the
 * environment, the second, inside the auth context, for the guest token and the user's info. After
 * both, the shell data is built and given to the screens together with a function for their
 * events. Sign-in is one of those events and opens a modal beside the screens.
 */
import debug from 'debug';
import { lazy, type ReactNode, Suspense, useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { AuthContextProvider, useAuth } from '~/auth/AuthContext';
import { AuthService } from '~/auth/AuthService';
import { useSourceContext } from '~/auth/SourceContext';
import { useUserInfo } from '~/auth/useUserInfo';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { KitErrorView } from '~/kit/buttons/KitErrorView';
import { featureFlagClient } from '~/kit/featureFlags/client';
import { FeatureFlagProvider } from '~/kit/featureFlags/FeatureFlagProvider';
import { useLoad } from '~/kit/hooks/useLoad';
import { KitLoader } from '~/kit/loader/KitLoader';
import { SnackbarContextProvider, useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { ShellContextProvider } from '~/kit/ShellContext';
import type { ShellData, ShellEvent } from '~/kit/ShellData';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { KitText } from '~/kit/text/KitText';
import { KitFontSize, KitSpacing } from '~/kit/tokens';
import { AccountsService, type AppRecord } from '~/service/AccountsService';
import { getGuestToken } from '~/service/guestToken';

import { buildShellData } from './buildShellData';
import { EnvironmentService } from './EnvironmentService';
import { useAuthPrompt } from './useAuthPrompt';

const log = debug('keld:nativeShell:context:application:context:');

/** What the shell starts a root with, as far as the frame around its screens reads it. */
export interface LaunchProps {
  appKey?: string;
  loginWithPhoneSupportedCountriesUrl?: string;
  captchaConfig?: ShellData['captchaConfig'];
  /** A refresh token. */
  tovToken?: string;
  children?: ReactNode;
}

/**
 * Asked of the service only; the stored record is read by its key alone.
 */
const allParts = {
  includeAppStoreInfo: true,
  includeBranding: true,
  includeFeatures: true,
  includeContainerAppInfo: true,
  includeWebApp: true,
};

/** The app's record: as the device knows it, then as it is. */
export const useAppData = (appKey?: string) =>
  useLoad(
    appKey,
    async ({ getFromCache }) => ({
      body: getFromCache
        ? await AccountsService.getStoredApp(appKey!)
        : await AccountsService.getApp(appKey!, allParts),
    }),
    { storedFirst: true },
  );

/**
 * Takes over the value that `initialize` resolves to, so the frame waits until that is truthy.
 * `void` keeps the promise from being returned to React, which expects a cleanup function or
 * nothing.
 */
function useIsEnvironmentReady() {
  const [isReady, setReady] = useState(false);
  useEffect(() => void EnvironmentService.initialize().then(setReady), []);
  return isReady;
}

/**
 * The frame around the screens of nearly every root. Its parts come from the device when it has
 * them, and are renewed behind the screen.
 */
export function ApplicationContextProvider(props: LaunchProps) {
  // The snackbar context lies outside Application because the error views in it call it. Being
  // outside the key, both outer providers also outlive a change of app.
  return (
    <SizeClassContextProvider>
      <SnackbarContextProvider>
        <Application
          key={props.appKey} // nothing of one app is shown in another
          {...props}
        />
      </SnackbarContextProvider>
    </SizeClassContextProvider>
  );
}

function Application(props: LaunchProps) {
  const { appKey } = props;
  const { data: app, status, reload } = useAppData(appKey);
  const isEnvironmentReady = useIsEnvironmentReady();

  // The order of these checks matters. A missing key comes first, since there is nothing to load
  // or retry, hence no retry button. A failure comes before the check for data, or a failed load
  // without a record would show the loader for good.
  if (!appKey) return <Failure code={551} />;
  if (status === 'failed') return <Failure code={550} onRetry={reload} />;
  if (!app || !isEnvironmentReady) return <Waiting />;
  // A container app may lack an organisation; any other app needs one.
  if (!app.is_container && !app.org_key) return <Failure code={552} onRetry={reload} />;
  // Shell reads the tokens with `useAuth`, so it has to be rendered inside this provider.
  return (
    <AuthContextProvider {...props} app={app} waiting={<Waiting />}>
      <Shell {...props} app={app} />
    </AuthContextProvider>
  );
}

/** A start from the device shows nothing; one that needs a slow network shows that it goes on, and then says so. */
function Waiting() {
  const { t } = useTranslation('carPlay');
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    // `true` is passed on to `setLong` after 4 seconds, 3 after the loader's own delay ends. The
    // cleanup stops the timer when the start finishes sooner.
    const timer = setTimeout(setLong, 4000, true);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.instead}>
      <KitLoader delay={1000} />
      {isLong && (
        <KitText aria-hidden fontSize={KitFontSize.s} marginTop={KitSpacing.l}>
          {t('loading')}
        </KitText>
      )}
    </View>
  );
}

/** Says why a root can't start. */
function Failure({ code, onRetry }: { code: number; onRetry?(): void }) {
  const { t } = useTranslation();
  const { showSnackbar } = useSnackbarContext();
  const message = t('common:textErrorOccurred', { code });
  // An effect event keeps `showSnackbar` out of the dependencies: a new function from the context
  // doesn't repeat the message, but a changed message is shown.
  const say = useEffectEvent(showSnackbar);
  useEffect(() => say(message), [message]);
  return (
    <View style={styles.instead}>
      <KitErrorView errorCode={code} onRetry={onRetry} />
    </View>
  );
}

const guestTokenCheckMs = 60_000;

/** The token for reading public content: at first the last one, then always one that lives. */
function useGuestToken(appKey: string) {
  const load = useLoad(
    appKey,
    async ({ getFromCache }) => {
      const token = await getGuestToken({ getFromCache });
      // An empty token counts as a failed load and not as data.
      return { ok: Boolean(token), body: token || undefined };
    },
    { storedFirst: true },
  );
  // The interval is set up once, yet each tick calls the `reload` of the latest render.
  const renew = useEffectEvent(load.reload);
  useEffect(() => {
    const timer = setInterval(renew, guestTokenCheckMs);
    return () => clearInterval(timer);
  }, []);
  return load;
}

/**
 * `lazy` expects a default export, so the named one is mapped to it. The import starts when the
 * modal is first rendered.
 */
const AuthModal = lazy(() =>
  import('~/auth/AuthModal').then(module => ({ default: module.AuthModal })),
);

/** Tells the screens what they need to know, and does what they ask of the app as a whole. */
function Shell({ app, children, ...props }: LaunchProps & { app: AppRecord }) {
  const { accessTokens, targetProviderIds } = useAuth();
  const { userInfo, userInfoLoading } = useUserInfo(app.id);
  const guest = useGuestToken(app.id);
  const source = useSourceContext() ?? 'app';
  const { showSnackbar } = useSnackbarContext();
  /** Unknown until somebody first wants to sign in: the sign-in loads then. */
  const [isSigningIn, setSigningIn] = useState<boolean>();
  const { dispatchAuthPrompt } = useAuthPrompt({ showLoginOptions: () => setSigningIn(true) });

  if (guest.status === 'failed') return <Failure code={553} onRetry={guest.reload} />;
  // The screens mount after both have arrived, so the shell data they get holds a guest token from
  // the start.
  if (!guest.data || userInfoLoading) return <Waiting />;

  // Reads `shellData`, which is declared further down. That works because screens call this after
  // the render that created it.
  function dispatchEvent(event: ShellEvent) {
    const { appKey, orgKey } = shellData.app;
    switch (event.type) {
      case 'REFRESH_TOKEN':
        return void AuthService.refreshAccessTokens(appKey, targetProviderIds, source);
      case 'AUTHENTICATE_USER':
        // An event may name another app, organisation, source or provider; whatever it leaves out
        // comes from the running app or the defaults here.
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
      default:
        // Events without a case here leave a trace in the debug log and have no other effect.
        log(`dispatchEvent not implemented in native shell: ${event.type}`);
    }
  }

  const { loginWithPhoneSupportedCountriesUrl, captchaConfig = {} } = props;
  // The fields after the spread win over any of the same name from `buildShellData`.
  const shellData: ShellData = {
    ...buildShellData(app, { guest: guest.data, accessTokens }, userInfo),
    appUrls: { loginWithPhoneSupportedCountriesUrl },
    captchaConfig,
    dispatchEvent,
  };
  // Suspense surrounds the modal alone, so the screens stay visible while its code loads. Once
  // opened, the modal stays mounted: closing sets the state to false, not back to undefined, and
  // it is hidden through `isVisible`.
  return (
    <ShellContextProvider shellData={shellData}>
      <FeatureFlagProvider
        unleashInstance={featureFlagClient}
        appKey={shellData.app.appKey}
        source="native-shell">
        {children}
        <Suspense>
          {isSigningIn !== undefined && (
            <AuthModal
              appKey={shellData.app.appKey}
              targetAuthProviderId={QUENTERRA_AUTH_PROVIDER_ID}
              isVisible={isSigningIn}
              onClose={() => setSigningIn(false)}
            />
          )}
        </Suspense>
      </FeatureFlagProvider>
    </ShellContextProvider>
  );
}

/**
 * Fills the root's space, so that the loader or the error stands in the middle of it.
 */
const styles = StyleSheet.create({
  instead: { flex: 1, justifyContent: 'center', alignItems: 'center' },
});

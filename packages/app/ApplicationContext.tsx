import { useEffect, useState } from 'react';

import { AuthContextProvider } from '~/auth/AuthContext';
import { prefetchAuthProviders } from '~/auth/fetchAuthProviders';
import { hostPlatform } from '~/kit/host';
import { RootLoader, StartFailure, StartLoaderProvider } from '~/kit/loader/StartStates';
import { useRetryPress } from '~/kit/loading/useRetryPress';
import { SnackbarContextProvider } from '~/kit/overlays/SnackbarContext';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { isNotFound } from '~/kit/utilities/failures';

import { AppShell } from './AppShell';
import { EnvironmentService } from './EnvironmentService';
import type { LaunchProps } from './LaunchProps';
import { NotFoundScreen } from './NotFoundScreen';
import { CurrentApp, useAppData } from './useAppData';

function useIsEnvironmentReady() {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    if (isReady) return;
    // the root "Common" may be clearing the device right now
    const check = () => void EnvironmentService.getInstance().initialize().then(setReady);
    check();
    const timer = setInterval(check, 1000);
    return () => clearInterval(timer);
  }, [isReady]);
  return isReady;
}

/**
 * Loads what nearly every root needs before its screens: the app, the auth providers, the tokens and
 * the user. If the device has stored data, it uses this first and updates it in the background.
 */
export function ApplicationContextProvider(props: LaunchProps) {
  return (
    <SizeClassContextProvider>
      <SnackbarContextProvider>
        <StartLoaderProvider>
          <Application
            key={props.appKey} // remounts, so that one app never shows the data of another
            {...props}
          />
        </StartLoaderProvider>
      </SnackbarContextProvider>
    </SizeClassContextProvider>
  );
}

function Application(props: LaunchProps) {
  const { appKey } = props;
  const load = useAppData(appKey);
  const { data: app, status, failure } = load;
  const { isRetrying, retry } = useRetryPress(load);
  const isEnvironmentReady = useIsEnvironmentReady();

  useEffect(() => {
    if (appKey) void prefetchAuthProviders(appKey);
  }, [appKey]);

  if (!appKey) return <StartFailure code={551} />;
  if (status === 'failed' && hostPlatform === 'web' && isNotFound(failure))
    return <NotFoundScreen />;
  if (status === 'failed' && !isRetrying) return <StartFailure code={550} onRetry={retry} />;
  if (!app || !isEnvironmentReady) return <RootLoader />;
  if (!app.is_container && !app.org_key) return <StartFailure code={552} onRetry={load.reload} />;
  return (
    <AuthContextProvider {...props} app={app} waiting={<RootLoader />}>
      <CurrentApp value={app}>
        <AppShell {...props} app={app} />
      </CurrentApp>
    </AuthContextProvider>
  );
}

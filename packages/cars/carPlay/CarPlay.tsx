import { useEffect, useEffectEvent, useState } from 'react';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { RootAppContextProvider } from '~/app/RootAppContext';
import { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';
import { IsStartSilent } from '~/kit/loader/StartStates';
import { useShellContext } from '~/kit/ShellContext';
import { hasMediaSearch } from '~/search/AppFeatureName';

import { showCarStart, startCarPlayApp } from './carPlayApp';
import { carPlayKit, onCarPlay } from './CarPlayKit';

/** How long the car shows that the app is loading, before it says that there is no content. */
const startTimeoutMs = 10_000;

function useIsConnected() {
  const [isConnected, setConnected] = useState(false);
  useEffect(() => {
    carPlayKit?.getConnectionState(setConnected);
    return onCarPlay('CarPlayConnectionChanged', event => setConnected(event.isConnected));
  }, []);
  return isConnected;
}

/** The root "CarPlay": the media of an app on the screen of a car. It shows nothing on the phone. */
export function CarPlay(props: LaunchProps) {
  const isConnected = useIsConnected();
  const [isStarted, setStarted] = useState(false);
  return (
    <SourceContextProvider source={SOURCE_TYPES.APP}>
      {isConnected && !isStarted && <CarStart />}
      <IsStartSilent value>
        <ApplicationContextProvider {...props}>
          <RootAppContextProvider props={props}>
            <CarPlayApp isConnected={isConnected} {...props} onStart={() => setStarted(true)} />
          </RootAppContextProvider>
        </ApplicationContextProvider>
      </IsStartSilent>
    </SourceContextProvider>
  );
}

/** What the car shows until the app has started. */
function CarStart() {
  useEffect(() => {
    showCarStart(carPlayKit!, 'loading');
    const timer = setTimeout(showCarStart, startTimeoutMs, carPlayKit, 'contentUnavailable');
    return () => clearTimeout(timer);
  }, []);
  return null;
}

interface CarPlayAppProps extends Pick<LaunchProps, 'rootAppKey'> {
  isConnected: boolean;
  onStart(): void;
}

function CarPlayApp({ isConnected, rootAppKey, onStart }: CarPlayAppProps) {
  const { appKey, features, title } = useShellContext().app;

  const start = useEffectEvent(() => {
    onStart();
    const app = { appKey, rootAppKey, title, hasMediaSearch: hasMediaSearch(features) };
    return startCarPlayApp(carPlayKit!, app);
  });
  useEffect(() => (isConnected ? start() : undefined), [isConnected, appKey]);
  return null;
}

import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useState,
  useSyncExternalStore,
} from 'react';

import type { FeatureFlagClient } from './client';
import type { Toggle } from './toggles';

interface Binding {
  client?: FeatureFlagClient;
  /** Absent until the root knows it. */
  appKey?: string;
}

const FeatureFlagContext = createContext<Binding>({});

/** Switches features for one app, as one of its roots. `unleashInstance` is the `featureFlagClient`. */
export function FeatureFlagProvider(props: {
  unleashInstance?: FeatureFlagClient;
  appKey?: string;
  source: string;
  children?: ReactNode;
}) {
  const { unleashInstance: client, appKey, source, children } = props;
  return (
    <FeatureFlagContext value={{ client, appKey }}>
      <Audience client={client} appKey={appKey} source={source} />
      {children}
    </FeatureFlagContext>
  );
}

/** Stands ahead of the screens, since the latest audience counts: a provider further in has its way. */
function Audience({ client, appKey, source }: Binding & { source: string }) {
  useEffect(
    () => (appKey ? client?.serve({ appKey, source }) : undefined),
    [client, appKey, source],
  );
  return null;
}

const neverUpdates = () => () => {};

/** The client of the nearest provider, and whether it knows the features of the provider's app. */
export function useUnleash() {
  const { client, appKey } = useContext(FeatureFlagContext);
  const isClientReady = useSyncExternalStore(
    client?.onUpdate ?? neverUpdates,
    () => client?.isReadyFor(appKey) ?? false,
  );
  return { client, isClientReady };
}

/**
 * Whether a feature is on for this app. Wait for `isReady` where acting on a wrong "off" would do
 * harm. While another app's features are known, the last answer stands.
 */
export function useFeatureFlag(toggle: Toggle) {
  const { client, isClientReady } = useUnleash();
  const isOn = useSyncExternalStore(
    client?.onUpdate ?? neverUpdates,
    () => client?.isEnabled(toggle) ?? false,
  );
  const [known, setKnown] = useState<boolean>();
  if (isClientReady && known !== isOn) setKnown(isOn);
  return { isEnabled: known ?? false, isReady: !client || known !== undefined };
}

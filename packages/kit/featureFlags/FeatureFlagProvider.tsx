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
  /** Undefined while the root is still loading it. */
  appKey?: string;
}

const FeatureFlagContext = createContext<Binding>({});

/**
 * Gives a root the feature flags of its app. Pass `featureFlagClient` as `unleashInstance`, and the
 * root's name as `source`.
 */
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

/**
 * Rendered before the screens, so that its effect runs before those of providers inside them: the
 * client loads the flags for the audience that was added last.
 */
function Audience({ client, appKey, source }: Binding & { source: string }) {
  useEffect(
    () => (appKey ? client?.serve({ appKey, source }) : undefined),
    [client, appKey, source],
  );
  return null;
}

const neverUpdates = () => () => {};

/** The client of the nearest provider, and whether the flags of the provider's app are loaded. */
export function useUnleash() {
  const { client, appKey } = useContext(FeatureFlagContext);
  const isClientReady = useSyncExternalStore(
    client?.onUpdate ?? neverUpdates,
    () => client?.isReadyFor(appKey) ?? false,
  );
  return { client, isClientReady };
}

/**
 * Whether a feature is on for this app. It is off until the flags are loaded, so wait for `isReady`
 * where a wrong "off" would do harm. While another app's flags are loaded, the last value stays.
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

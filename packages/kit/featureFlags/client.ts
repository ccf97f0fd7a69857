import { AppState } from 'react-native';

import { createEmitter } from '../emitter';
import { within } from '../utilities/within';
import { featureFlagClientConfig, storageProvider } from './clientConfig';
import type { Toggle } from './toggles';

/** Flags can differ by app and by root. */
export interface Audience {
  appKey: string;
  /** Name of the root. Without it, flags that were loaded for any root of the app will do. */
  source?: string;
}

/** Client of the flag service. It holds the flags of one app at a time. */
export interface FeatureFlagClient {
  isEnabled(toggle: Toggle): boolean;
  /**
   * Whether it has the flags of this app, from the service or stored by the last run. Also true when the
   * service has failed: then the flags of an unknown app are off.
   */
  isReadyFor(appKey?: string): boolean;
  /** Calls the listener when flags may have changed. Returns a function that removes it. */
  onUpdate(listener: () => void): () => void;
  /**
   * Loads the flags of this audience and keeps them up to date, until the returned function is
   * called or another audience is served.
   */
  serve(audience: Audience): () => void;
}

const renewSeconds = 600;
const retryMs = 30_000;
const timeoutMs = 30_000;

/** After this time screens stop waiting for the first response. It still counts when it arrives. */
const lateMs = 5000;

function createClient(): FeatureFlagClient {
  const { UnleashClient } =
    require('unleash-proxy-client') as typeof import('unleash-proxy-client');
  const service = new UnleashClient({
    ...featureFlagClientConfig,
    storageProvider,
    refreshInterval: renewSeconds,
    disableMetrics: true, // they cost requests, and nobody reads them
    async fetch(...request: Parameters<typeof fetch>) {
      const late = setTimeout(setFailed, lateMs, true);
      const response = await within(timeoutMs, fetch(...request)).finally(() => clearTimeout(late));
      if (!response) throw new Error('The flag service did not answer in time');
      // 304: the new app has the same flags as the last one, and the library emits no "update"
      if (response.status === 304 && requestedApp() !== knownApp) confirmRequestedApp();
      if (!response.ok) return response;
      // the library would store an answer without flags, and then throw at each question for one
      const { toggles } = await response.json();
      if (!Array.isArray(toggles)) throw new Error('The response contains no flags');
      return Object.assign(response, { json: async () => ({ toggles: toggles.filter(Boolean) }) });
    },
  });
  let retry: ReturnType<typeof setTimeout> | undefined;
  service.on('error', () => {
    setFailed(true);
    clearTimeout(retry); // each regular request that fails would start another series of retries
    retry = setTimeout(() => service.updateToggles(), retryMs);
  });
  AppState.addEventListener('change', state => {
    if (state === 'active') void service.updateToggles();
  });
  // Setting the audience before this event would drop the session id, by which gradual rollouts
  // recognise a device.
  const initialized = new Promise<void>(resolve => service.once('initialized', resolve));

  const events = createEmitter<{ updated: void }>();
  let knownApp: string | undefined;
  let hasFailed = false;
  function setFailed(value: boolean) {
    hasFailed = value;
    events.emit('updated');
  }
  function setKnownApp(appKey?: string) {
    knownApp = appKey;
    events.emit('updated');
  }
  const requestedApp = () => service.getContext().properties?.appKey;
  function confirmRequestedApp() {
    hasFailed = false;
    void storageProvider.save('appKey', requestedApp());
    setKnownApp(requestedApp());
  }
  service.on('update', confirmRequestedApp);
  void initialized.then(async () => {
    const appKey = await storageProvider.get('appKey');
    if (!knownApp) setKnownApp(appKey);
  });

  const audiences: Audience[] = [];
  let isStarted = false;
  /** Kept after the last audience is removed, so that background tasks still get updates. */
  let latest: Audience | undefined;
  function requestFlags() {
    const { appKey, source } = latest!;
    const current = service.getContext().properties;
    if (current?.appKey === appKey && (source ?? current.source) === current.source) return;
    void service.updateContext({ properties: { appKey, source: source ?? '' } });
    if (!isStarted) void service.start();
    isStarted = true;
  }

  return {
    isEnabled: toggle => !(hasFailed && knownApp !== latest?.appKey) && service.isEnabled(toggle),
    isReadyFor: appKey => Boolean(appKey) && (hasFailed || appKey === knownApp),
    onUpdate: listener => events.listen('updated', listener),
    serve(audience) {
      audiences.push(audience);
      latest = audience;
      void initialized.then(requestFlags);
      return () => {
        audiences.splice(audiences.indexOf(audience), 1);
        latest = audiences.at(-1) ?? latest;
        void initialized.then(requestFlags);
      };
    },
  };
}

/**
 * The only client of the process. Undefined when the settings have no URL or key for the service:
 * all features are off then.
 */
export const featureFlagClient =
  globalThis.window && featureFlagClientConfig.url && featureFlagClientConfig.clientKey
    ? createClient()
    : undefined;

import { AppState } from 'react-native';

import { createEmitter } from '../emitter';
import { getEnvironment } from '../environment';
import { getStoredItem, setStoredItem } from '../storage';
import { within } from '../utilities/within';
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
  /** Whether it has the flags of this app, from the service or stored by the last run. */
  isReadyFor(appKey?: string): boolean;
  /** Calls the listener when flags may have changed. Returns a function that removes it. */
  onUpdate(listener: () => void): () => void;
  /**
   * Loads the flags of this audience and keeps them up to date, until the returned function is
   * called or another audience is served.
   */
  serve(audience: Audience): () => void;
}

const { unleashService, unleashClientKey } = getEnvironment();

export const featureFlagClientConfig = {
  appName: 'keld',
  url: unleashService ?? '',
  clientKey: unleashClientKey ?? '',
};

const keyOf = (name: string) => `unleash:repository:${name}` as const;

/**
 * Stores flags between runs. It never throws, so a full or damaged storage switches nothing off.
 */
export const storageProvider = {
  save: (name: string, data: unknown) => setStoredItem(keyOf(name), JSON.stringify(data)),
  async get(name: string) {
    try {
      return JSON.parse((await getStoredItem(keyOf(name)))!) ?? undefined;
    } catch {
      return undefined;
    }
  },
};

const renewSeconds = 600;
const retryMs = 30_000;
const timeoutMs = 30_000;

function createClient(): FeatureFlagClient {
  const { UnleashClient } =
    require('unleash-proxy-client') as typeof import('unleash-proxy-client');
  const service = new UnleashClient({
    ...featureFlagClientConfig,
    storageProvider,
    refreshInterval: renewSeconds,
    disableMetrics: true, // they would cost requests, and nobody reads them
    async fetch(...request: Parameters<typeof fetch>) {
      const answer = await within(timeoutMs, fetch(...request));
      if (!answer) throw new Error('The flag service did not answer in time');
      // another app may have the very features of the last one, of which the client says nothing
      if (answer.status === 304 && askedApp() !== knownApp) knowAskedApp();
      return answer;
    },
  });
  let retry: ReturnType<typeof setTimeout> | undefined;
  service.on('error', () => {
    clearTimeout(retry); // each regular request that fails would start another series of retries
    retry = setTimeout(() => service.updateToggles(), retryMs);
  });
  AppState.addEventListener('change', state => {
    if (state === 'active') void service.updateToggles();
  });
  // an audience named earlier would lose the session, by which gradual rollouts recognise a device
  const initialized = new Promise<void>(resolve => service.once('initialized', resolve));

  const events = createEmitter<{ updated: void }>();
  let knownApp: string | undefined;
  function know(appKey?: string) {
    knownApp = appKey;
    events.emit('updated');
  }
  const askedApp = () => service.getContext().properties?.appKey;
  function knowAskedApp() {
    void storageProvider.save('appKey', askedApp());
    know(askedApp());
  }
  service.on('update', knowAskedApp);
  void initialized.then(async () => {
    const appKey = await storageProvider.get('appKey');
    if (!knownApp) know(appKey);
  });

  const audiences: Audience[] = [];
  let isStarted = false;
  /** Kept after the last audience is removed, so that background tasks still get updates. */
  let latest: Audience;
  function ask() {
    const { appKey, source } = latest;
    const asked = service.getContext().properties;
    if (asked?.appKey === appKey && (source ?? asked.source) === asked.source) return;
    void service.updateContext({ properties: { appKey, source: source ?? '' } });
    if (!isStarted) void service.start();
    isStarted = true;
  }

  return {
    isEnabled: toggle => service.isEnabled(toggle),
    isReadyFor: appKey => Boolean(appKey) && appKey === knownApp,
    onUpdate: listener => events.listen('updated', listener),
    serve(audience) {
      audiences.push(audience);
      latest = audience;
      void initialized.then(ask);
      return () => {
        audiences.splice(audiences.indexOf(audience), 1);
        latest = audiences.at(-1) ?? latest;
        void initialized.then(ask);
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

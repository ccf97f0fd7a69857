import { AppState } from 'react-native';

import { getEnvironment } from '../environment';
import { getStoredItem, setStoredItem } from '../storage';
import { within } from '../utilities/within';
import type { Toggle } from './toggles';

/** For whom features are switched on or off. */
export interface Audience {
  appKey: string;
  /** The root that asks; any will do when it is absent. */
  source?: string;
}

/** The flag service as screens use it. It knows the features of one app at a time. */
export interface FeatureFlagClient {
  isEnabled(toggle: Toggle): boolean;
  /** Whether it knows the features of this app, be it from the last run. */
  isReadyFor(appKey?: string): boolean;
  /** Hears when anything may have changed, until the returned function is called. */
  onUpdate(listener: () => void): () => void;
  /** Asks for the features of this audience until the returned function is called, or another asks. */
  serve(audience: Audience): () => void;
}

const { unleashService, unleashClientKey } = getEnvironment();

export const featureFlagClientConfig = {
  appName: 'keld',
  url: unleashService ?? '',
  clientKey: unleashClientKey ?? '',
};

const keyOf = (name: string) => `unleash:repository:${name}`;

/** What the service's client keeps between runs. A full or damaged storage switches nothing off. */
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
  service.on('error', () => void setTimeout(() => service.updateToggles(), retryMs));
  AppState.addEventListener('change', state => {
    if (state === 'active') void service.updateToggles();
  });
  // an audience named earlier would lose the session, by which gradual rollouts recognise a device
  const initialized = new Promise<void>(resolve => service.once('initialized', resolve));

  const listeners = new Set<() => void>();
  let knownApp: string | undefined;
  function know(appKey?: string) {
    knownApp = appKey;
    for (const listener of [...listeners]) listener();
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
  /** Stays when its audience goes and leaves no other: work in the background goes on. */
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
    onUpdate(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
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

/** The process's one client. There is none without an address and a key; all features are off then. */
export const featureFlagClient =
  globalThis.window && featureFlagClientConfig.url && featureFlagClientConfig.clientKey
    ? createClient()
    : undefined;

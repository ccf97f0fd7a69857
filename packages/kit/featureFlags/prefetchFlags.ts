import { featureFlagClientConfig, storageProvider } from './clientConfig';
import type { Toggle } from './toggles';

interface Flag {
  name: Toggle;
  enabled: boolean;
}

/**
 * Returns the flags that are on for an app, before the client has loaded. On a first visit this requests
 * them, and stores them where the client finds those of the last visit. Rejects if that fails: the client
 * asks again.
 */
export async function prefetchFlags(appKey: string, source: string) {
  const isKnown = (await storageProvider.get('appKey')) === appKey;
  const flags: Flag[] = isKnown
    ? await storageProvider.get('repo')
    : await requestFlags(appKey, source);
  return flags.filter(({ enabled }) => enabled).map(({ name }) => name);
}

async function requestFlags(appKey: string, source: string) {
  const { url, clientKey, appName } = featureFlagClientConfig;
  if (!url || !clientKey) return []; // there is no client either
  // gradual rollouts recognise a device by this id, so the client must find it, too
  const sessionId =
    (await storageProvider.get('sessionId')) ?? `${Math.floor(Math.random() * 1e9)}`;
  await storageProvider.save('sessionId', sessionId);
  const query = new URLSearchParams({
    appName,
    sessionId,
    'properties[appKey]': appKey,
    'properties[source]': source,
  });
  const response = await fetch(`${url}?${query}`, { headers: { authorization: clientKey } });
  const { toggles } = await response.json();
  const flags: Flag[] = toggles.filter(Boolean); // throws if the response contains no flags
  await storageProvider.save('repo', flags);
  await storageProvider.save('appKey', appKey);
  return flags;
}

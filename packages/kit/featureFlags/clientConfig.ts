import { getEnvironment } from '../environment';
import { getStoredItem, setStoredItem } from '../storage';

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

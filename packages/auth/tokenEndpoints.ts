import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';

/** The URLs for renewing tokens, by provider id. */
const endpoints: Record<string, string | null> = {};

export const getTokenEndpoint = (providerId: string) => endpoints[providerId] ?? null;

/** Sets a URL until the process ends. */
export function setTokenEndpoint(providerId: string, address?: string | null) {
  endpoints[providerId] = address ?? null;
}

/** Sets a URL, and stores it for the next start. */
export function saveTokenEndpoint(providerId: string, address?: string | null) {
  setTokenEndpoint(providerId, address);
  const key = `refresh_token_endpoint_${providerId}` as const;
  void (address ? setStoredItem(key, address) : removeStoredItem(key));
}

export async function loadTokenEndpoint(providerId: string) {
  const address = await getStoredItem(`refresh_token_endpoint_${providerId}`);
  if (address) setTokenEndpoint(providerId, address);
}

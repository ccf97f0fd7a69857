import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';

/** The address at which each auth provider renews its token, by provider id. */
const endpoints: Record<string, string | null> = {};

export const getTokenEndpoint = (providerId: string) => endpoints[providerId] ?? null;

/** Sets an address for this run. */
export function setTokenEndpoint(providerId: string, address?: string | null) {
  endpoints[providerId] = address ?? null;
}

/** Sets an address for later runs as well. */
export function saveTokenEndpoint(providerId: string, address?: string | null) {
  setTokenEndpoint(providerId, address);
  const key = `refresh_token_endpoint_${providerId}` as const;
  void (address ? setStoredItem(key, address) : removeStoredItem(key));
}

export async function loadTokenEndpoint(providerId: string) {
  const address = await getStoredItem(`refresh_token_endpoint_${providerId}`);
  if (address) setTokenEndpoint(providerId, address);
}

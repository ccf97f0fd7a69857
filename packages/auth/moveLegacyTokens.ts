/*
 * Rewrites the stored endpoint and access token under keys that carry the provider id, which it
 * parses from the endpoint.
 */
import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import { setProtectedItem } from '~/kit/storage/protectedStorage';
import { parseTokenUrlForAuthProviderId } from '~/service/tokenHosts';

/** Moves the tokens of earlier versions, which had one auth provider and no protected storage. */
export async function moveLegacyTokens() {
  const endpoint = await getStoredItem('refresh_token_endpoint');
  // The old endpoint marks that there is something to move. It is removed first, so a later call
  // ends here.
  if (!endpoint) return;
  await removeStoredItem('refresh_token_endpoint');
  const accessToken = await getStoredItem('access_token');
  await removeStoredItem('access_token');
  if (!endpoint.includes('auth-providers/')) return;
  const providerId = parseTokenUrlForAuthProviderId(endpoint);
  await setStoredItem(`refresh_token_endpoint_${providerId}`, endpoint);
  if (accessToken) await setProtectedItem(`access_token_${providerId}`, accessToken);
}

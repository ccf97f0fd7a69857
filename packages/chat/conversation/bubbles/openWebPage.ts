import { openAddress } from '~/kit/openAddress';

/** Messages may have any text as the address of a file or page. */
export const isWebPage = (address: string | undefined): address is string =>
  /^https?:\/\//i.test(address ?? '');

/** Opens a file or page from a message in a new window. */
export async function openWebPage(address: string | undefined) {
  return isWebPage(address) && openAddress(address, { inNewTab: true });
}

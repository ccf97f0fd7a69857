import debug from 'debug';
import { Linking, Platform } from 'react-native';

import { openAddress, runsScript } from '../openAddress';

const log = debug('umo:playeroverlay:utils:links');

const isPage = (address: string) => /^https?:/i.test(address);

/** Opens an address with the app that the system has for it. People keep the page that they are on. */
export async function openLink(url: string) {
  log('Clicked: ', url);
  const isSupported = await Linking.canOpenURL(url.toLowerCase()).catch(() => false);
  if (isSupported) await openAddress(url, { inNewTab: isPage(url) });
  else log('Unsupported URI: ', url);
}

interface HrefAttrs {
  target?: string;
  rel?: string;
}

/**
 * What makes a text lead somewhere. Browsers have links of their own, which can be copied too; they
 * get none for an address that would run as script.
 */
export function generateLinkProps(
  href: string,
  hrefAttrs: HrefAttrs | undefined = isPage(href)
    ? { target: '_blank', rel: 'noopener' }
    : undefined,
) {
  if (Platform.OS !== 'web') return { onPress: () => void openLink(href) };
  return runsScript(href) ? undefined : { href, hrefAttrs };
}

import debug from 'debug';
import { Linking, Platform } from 'react-native';

import { openAddress, runsScript } from '../openAddress';

const log = debug('umo:playeroverlay:utils:links');

const isPage = (address: string) => /^https?:/i.test(address);

/** Opens a URL in the app that the system has for it, and a web page in a new tab. */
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
 * The props that make a text a link. In browsers it is a real link, which can also be copied. A URL
 * that would run a script gets no link there.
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

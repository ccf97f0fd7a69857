import debug from 'debug';
import { Share } from 'react-native';

import { hostPlatform } from './host';
import { getMapLink } from './mapLink';
import { addNativeListener } from './nativeEvents';
import { dispatchAction } from './NativeHelpers';
import { openAddress } from './openAddress';
import type { NativeEvents } from './PlatformBridge';
import type { ShellAction } from './ShellAction';

const log = debug('umo:kit:ActionHandler');

/** Hears of every download, so compare the `key`. May still be called after a screen has closed. */
type DownloadListener = (download: NativeEvents['DownloadStatusChanged']) => void;

/**
 * Listens while the download that is about to start runs. The shell files it under a key that we
 * don't know, so this ends with the last of the downloads that have begun since.
 */
function followDownload(tell: DownloadListener) {
  const running = new Set<string>();
  const stop = addNativeListener('DownloadStatusChanged', download => {
    const { key, status } = download;
    if (status === 'in_progress') running.add(key);
    else if (running.delete(key) && !running.size) stop();
    tell(download);
  });
}

async function share({ shareBody, shareUrl = '' }: ShellAction) {
  const content = { title: shareBody, url: shareUrl };
  // Android's share sheet takes no address
  const message = [shareBody, shareUrl].filter(Boolean).join('\n');
  try {
    await Share.share(hostPlatform === 'android' ? { ...content, message } : content);
    log('share completed');
  } catch (error) {
    log('share failed', error); // or the browser has no share sheet
  }
}

async function showPlace(place: ShellAction) {
  const link = await getMapLink(place);
  // by now the tap may be so old that a browser blocks a new tab
  const inNewTab = globalThis.navigator?.userActivation?.isActive;
  if (link) await openAddress(link, { inNewTab });
}

/** Where a browser action leads. Without an address it is left to the shell. */
const pageOf = ({ handler, contentUrl, url }: ShellAction) =>
  /browser/i.test(handler ?? '') ? contentUrl || url : undefined;

async function carryOut(action?: ShellAction | null, onDownload?: DownloadListener) {
  if (!action) return;
  if (action.handler === 'map') return void showPlace(action);
  if (action.handler === 'share') return share(action);
  if (action.handler === 'playlist') {
    if (action.command !== 'download') return;
    if (onDownload) followDownload(onDownload);
  }
  const page = hostPlatform === 'web' ? pageOf(action) : undefined;
  if (page) await openAddress(page);
  else dispatchAction(action);
}

/**
 * Does what a screen wants done beyond itself, mostly by handing it to the native shell. Where there
 * is no shell, on the web, it rejects for what a page can't do.
 */
export function dispatch(action?: ShellAction | null, onDownload?: DownloadListener) {
  const done = carryOut(action, onDownload);
  done.catch(() => {}); // it has been reported, and few callers wait
  return done;
}

import debug from 'debug';
import { Share } from 'react-native';

import { hostPlatform } from './host';
import { getMapLink } from './mapLink';
import { addNativeListener } from './nativeEvents';
import { dispatchAction } from './NativeHelpers';
import { openAddress } from './openAddress';
import type { NativeEvents } from './PlatformBridge';
import { EActionHandlers, type ShellAction } from './ShellAction';
import { getWebAppUrl } from './utilities/apps';
import { isWithinIframe } from './utilities/frame';

const log = debug('umo:kit:ActionHandler');

/** Called for every download, so compare the `key`. May still be called after the screen closes. */
type DownloadListener = (download: NativeEvents['DownloadStatusChanged']) => void;

/**
 * Reports the download that is about to start, until it ends. We don't know its key, so this goes
 * on until all downloads that start from now on have ended.
 */
function followDownload(listener: DownloadListener) {
  const running = new Set<string>();
  const stop = addNativeListener('DownloadStatusChanged', download => {
    const { key, status } = download;
    if (status === 'in_progress') running.add(key);
    else if (running.delete(key) && !running.size) stop();
    listener(download);
  });
}

async function share({ shareBody, shareUrl = '' }: ShellAction) {
  const content = { title: shareBody, url: shareUrl };
  // Android's share sheet ignores `url`
  const message = [shareBody, shareUrl].filter(Boolean).join('\n');
  try {
    await Share.share(hostPlatform === 'android' ? { ...content, message } : content);
    log('share completed');
  } catch (error) {
    log('share failed', error); // the user closed the share sheet, or the browser has none
  }
}

async function showPlace(place: ShellAction) {
  const link = await getMapLink(place);
  if (!link) return;
  const mustStay = isWithinIframe(); // maps refuse to open there
  // browsers block a new tab when the user's press was too long ago
  const inNewTab = mustStay || globalThis.navigator?.userActivation?.isActive;
  const isOpen = await openAddress(link, { inNewTab, noticesRefusal: true });
  // Safari also blocks it when we have waited for anything since the press
  if (inNewTab && !isOpen && !mustStay) await openAddress(link);
}

/** The page that an action opens in browsers. Undefined for actions that need the shell. */
function pageOf({ handler = '', appkey, contentUrl, url }: ShellAction) {
  if (handler === EActionHandlers.App && appkey) return getWebAppUrl(appkey);
  return /browser/i.test(handler) ? contentUrl || url : undefined;
}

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
 * Carries out an action, such as playing a video or opening a page, mostly by passing it to the
 * native shell. On the web it rejects for actions that need the shell.
 */
export function dispatch(action?: ShellAction | null, onDownload?: DownloadListener) {
  const done = carryOut(action, onDownload);
  done.catch(() => {}); // already reported, and most callers don't await the promise
  return done;
}

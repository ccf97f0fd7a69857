import debug from 'debug';

import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import type { ShellAction } from '~/kit/ShellAction';
import { requestLocation } from '~/kit/utilities/requestLocation';

import type { BlockPageContextValue } from './BlockPageContext';
import { fillPosition, isLocationBased } from './location';

const log = debug('umo:blocks:BlockPageContext');

export const getActionUrl = (action?: ShellAction) => action?.url || '';

/** Whether the action replaces this page with another one. */
export const isBlockPageContentHandler = (action?: ShellAction) =>
  action?.handler === 'blockPage' && Boolean(action.url) && action.type === 'content';

export const isLocationBasedAction = (action?: ShellAction) =>
  isLocationBased(action?.url || action?.contentUrl);

/** The origin of the web page that runs this code. Phones have none. */
const getOrigin = () => (hostPlatform === 'web' ? globalThis.location.origin : '');

/** Completes URLs without a host, which servers may send to their own web page. */
function withOrigin(action: ShellAction): ShellAction {
  const complete = (address?: string) =>
    address?.startsWith('/') ? getOrigin() + address : address;
  const { url, contentUrl } = action;
  return {
    ...action,
    ...(url && { url: complete(url) }),
    ...(contentUrl && { contentUrl: complete(contentUrl) }),
  };
}

/** Inserts the user's location into the URL. Returns undefined if the location is unknown. */
async function withPosition(action: ShellAction) {
  const position = await requestLocation();
  if (!position) return undefined;
  const field = action.url ? 'url' : 'contentUrl';
  return { ...action, [field]: fillPosition(action[field]!, position) };
}

interface Page {
  refresh(): void;
  replace(url: string): void;
  reloadWithInitialContent(): void;
}

/** Handles the actions that reload or replace the page, and dispatches all others. */
export const dispatchActionOn =
  (page: Page): BlockPageContextValue['dispatchAction'] =>
  async (given, onDownload) => {
    const { handler, command } = given ?? {};
    if (handler === 'app' && command === 'reloadActiveScreen') return page.refresh();
    if (handler === 'app' && command === 'reloadActiveScreenWithInitialContent')
      return page.reloadWithInitialContent();
    try {
      const action = given && withOrigin(given);
      if (isBlockPageContentHandler(action)) return page.replace(getActionUrl(action));
      const isLocated = action && isLocationBasedAction(action);
      await dispatch(isLocated ? await withPosition(action) : action, onDownload);
    } catch (error) {
      log('action failed', handler, error);
    }
  };

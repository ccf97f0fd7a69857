import { useState } from 'react';

import { useAuthProvidersFromContext } from '~/auth/AuthContext';
import { useOnChange } from '~/kit/hooks/useOnChange';
import type { ServiceError } from '~/kit/utilities/failures';
import { GATEWAY_TIMEOUT } from '~/service/Downloader';
import { isUrlAuthorizedForProviders } from '~/service/tokenHosts';

import { type BlockPageFeed, isFeed } from '../BlockData';
import { generateErrorPage, getFallbackFile } from './errorPages';
import { useFeedLoad } from './useFeedLoad';

export interface FeedProps {
  /** The URL of the page. Later changes of this prop are ignored. */
  url?: string;
  /** A page, or its JSON. Shown until the page at `url` is loaded, or always without a `url`. */
  data?: BlockPageFeed | string;
  /** The provider whose token is sent to load the page. */
  authProviderId?: string;
  /** The name of the page in `errorPages.ts` to show if this one can't be loaded. */
  fallbackResource?: string;
}

function parseFeed(data: FeedProps['data']): BlockPageFeed | undefined {
  try {
    const feed: unknown = typeof data === 'string' ? JSON.parse(data) : data;
    return isFeed(feed) ? feed : undefined;
  } catch {
    return undefined;
  }
}

/** The error page asks people to log in after a 401, but not if it comes from their network. */
const codeOf = ({ status, isFromNetwork }: ServiceError) =>
  status && (status >= 500 || !isFromNetwork) ? status : GATEWAY_TIMEOUT;

interface GivenFeed extends Pick<FeedProps, 'data'> {
  feed?: BlockPageFeed;
  loadedBefore?: BlockPageFeed;
}

/**
 * Returns the loaded page or the one in `data`, whichever has changed last. At first this is the loaded
 * page, if it is still in memory.
 */
function useNewest(loaded: BlockPageFeed | undefined, data: FeedProps['data']) {
  const [given, setGiven] = useState<GivenFeed>({ data, feed: parseFeed(data) });
  if (given.data !== data) {
    const feed = parseFeed(data);
    setGiven(feed ? { data, feed, loadedBefore: loaded } : { ...given, data });
  }
  return loaded === given.loadedBefore ? given.feed : loaded;
}

/** Loads a page. Returns it or an error page, and functions to reload or replace it. */
export function useFeed({ url: initialUrl, data, authProviderId, fallbackResource }: FeedProps) {
  const [firstUrl] = useState(initialUrl);
  const [url, setUrl] = useState(initialUrl);
  const { targetProviders, isFetchingAuthProviders } = useAuthProvidersFromContext();
  const load = useFeedLoad(url, authProviderId);
  const { isLoading, reload } = load;

  const [pending, setPending] = useState<'refresh' | 'replacement'>();
  if (pending && !isLoading) setPending(undefined);

  function refresh() {
    setPending('refresh');
    reload();
  }

  /** A pressed link to a host that may belong to a provider which is still being loaded. */
  const [awaitedUrl, setAwaitedUrl] = useState<string>();

  function replace(address: string) {
    const isAllowed = isUrlAuthorizedForProviders({ providers: targetProviders, url: address });
    setAwaitedUrl(isAllowed || !isFetchingAuthProviders ? undefined : address);
    if (!isAllowed) return;
    setPending('replacement');
    if (address === url) reload();
    else setUrl(address);
  }

  useOnChange(isFetchingAuthProviders, () => {
    if (awaitedUrl) replace(awaitedUrl);
  });

  function reloadWithInitialContent() {
    if (!firstUrl) return;
    if (url === firstUrl) refresh();
    else replace(firstUrl);
  }

  // until another page is loaded, this one stays on the screen
  const [shownUrl, setShownUrl] = useState(url);
  if (load.status === 'ready' && !load.isPrevious && shownUrl !== url) setShownUrl(url);

  const content = useNewest(load.data, data);
  // the error stays on the screen while the user tries again
  const [errorCode, setErrorCode] = useState(0);
  const failure = load.status === 'failed' ? codeOf(load.failure) : errorCode;
  const newErrorCode = content ? 0 : failure;
  if (newErrorCode !== errorCode) setErrorCode(newErrorCode);

  const contentData = content ?? (errorCode ? getFallbackFile(fallbackResource) : undefined);
  return {
    url,
    shownUrl,
    contentData,
    isLoading,
    page: contentData ?? (errorCode ? generateErrorPage(errorCode, refresh) : undefined),
    isRefreshing: pending === 'refresh',
    isReplacing: pending === 'replacement',
    refresh,
    stopRefreshing: () => setPending(undefined),
    replace,
    reloadWithInitialContent,
    fail: setErrorCode,
  };
}

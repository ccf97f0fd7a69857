import { useState } from 'react';

import { useAuthProvidersFromContext } from '~/auth/AuthContext';
import { GATEWAY_TIMEOUT } from '~/service/Downloader';
import { isUrlAuthorizedForProviders } from '~/service/tokenHosts';

import type { BlockPageFeed } from '../BlockData';
import { generateErrorPage, getFallbackFile } from './errorPages';
import { isFeed, useFeedLoad } from './useFeedLoad';

export interface FeedProps {
  /** The page's address. Only the first one counts. */
  url?: string;
  /** A ready page or its JSON text, in place of an address or until there is an answer. */
  data?: BlockPageFeed | string;
  /** Whose token the page is read with. */
  authProviderId?: string;
  /** Names the page that stands in when this one can't be loaded. */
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

/** The newest of what was downloaded and what was given. */
function useNewest(downloaded: BlockPageFeed | undefined, data: FeedProps['data']) {
  const [given, setGiven] = useState({ data, feed: parseFeed(data), followed: downloaded });
  if (given.data !== data) {
    const feed = parseFeed(data);
    setGiven(feed ? { data, feed, followed: downloaded } : { ...given, data });
  }
  return downloaded === given.followed ? given.feed : downloaded;
}

/** What a page shows: its feed, or what stands in for it, and the ways to get another one. */
export function useFeed({ url: initialUrl, data, authProviderId, fallbackResource }: FeedProps) {
  const [firstUrl] = useState(initialUrl);
  const [url, setUrl] = useState(initialUrl);
  const { targetProviders } = useAuthProvidersFromContext();
  const load = useFeedLoad(url, authProviderId);
  const { isLoading, reload } = load;

  const [wanted, setWanted] = useState<'refresh' | 'replacement'>();
  if (wanted && !isLoading) setWanted(undefined);

  function refresh() {
    setWanted('refresh');
    reload();
  }

  function replace(address: string) {
    if (!isUrlAuthorizedForProviders({ providers: targetProviders, url: address })) return;
    setWanted('replacement');
    if (address === url) reload();
    else setUrl(address);
  }

  function goBackToStart() {
    if (!firstUrl) return;
    if (url === firstUrl) refresh();
    else replace(firstUrl);
  }

  const content = useNewest(load.data, data);
  // while people try again, what went wrong stays on the screen
  const [errorCode, setErrorCode] = useState(0);
  const failure = load.status === 'failed' ? load.failure.status || GATEWAY_TIMEOUT : errorCode;
  const newErrorCode = content ? 0 : failure;
  if (newErrorCode !== errorCode) setErrorCode(newErrorCode);

  const contentData = content ?? (errorCode ? getFallbackFile(fallbackResource) : undefined);
  return {
    url,
    contentData,
    page: contentData ?? (errorCode ? generateErrorPage(errorCode, refresh) : undefined),
    isRefreshing: wanted === 'refresh',
    isReplacing: wanted === 'replacement',
    refresh,
    stopRefreshing: () => setWanted(undefined),
    replace,
    goBackToStart,
    fail: setErrorCode,
  };
}

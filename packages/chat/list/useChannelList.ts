/*
 * Loads the conversations into the store, reads them back through selectors and adds a status, a
 * retry and paging. A load starts when the view is ready, and again for another user or attempt.
 * It first waits for the connection, then creates a query, which is kept so that later pages
 * continue from it.
 */
import { useEffect, useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { isWithOthers } from '~/chatCore/isWithOthers';
import { sbCreateGroupChannelListQuery } from '~/chatCore/sdk/channelFunctions';
import { waitForSendbirdConnection } from '~/chatCore/sdk/messageFunctions';
import { getGroupChannelListThunk } from '~/chatCore/store/channelActions';
import {
  blockedUserListSelector,
  channelListSelector,
  userSelector,
  viewIsReadySelector,
} from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { useOnReconnect } from '~/chatCore/useOnReconnect';

/** At the end of the list, several events can come at once. */
const pagingDelayMs = 500;

/** The user's conversations, the latest first. They stay up to date while the caller is mounted. */
export function useChannelList() {
  const dispatch = useDispatch<ChatDispatch>();
  const channels = useSelector(channelListSelector);
  const blocked = useSelector(blockedUserListSelector);
  const viewIsReady = useSelector(viewIsReadySelector);
  const userId = useSelector(userSelector)?.userId;
  const [status, setStatus] = useState<'loading' | 'failed' | 'ready'>('loading');
  const [attempt, setAttempt] = useState(0);
  const query = useRef<ReturnType<typeof sbCreateGroupChannelListQuery>>(null);
  const pagingTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    if (!viewIsReady) return;
    // Becomes false on cleanup, so a load that was overtaken by a new user, a retry or an unmount
    // neither replaces the query nor sets the status.
    let isCurrent = true;

    async function load() {
      await waitForSendbirdConnection();
      if (!isCurrent) return;
      query.current = sbCreateGroupChannelListQuery();
      const isLoaded = await dispatch(getGroupChannelListThunk(query.current));
      if (isCurrent) setStatus(isLoaded ? 'ready' : 'failed');
    }
    // Covers a rejected connection as well as a rejected dispatch. A load that resolves to a falsy
    // value is treated as failed above.
    load().catch(() => isCurrent && setStatus('failed'));

    return () => {
      isCurrent = false;
      clearTimeout(pagingTimer.current);
    };
  }, [viewIsReady, userId, attempt, dispatch]);

  function reload() {
    setStatus('loading');
    // The number itself has no meaning. Changing it reruns the effect, which creates a new query
    // and so starts from the first page.
    setAttempt(attempt + 1);
  }
  useOnReconnect(() => {
    if (status === 'failed') reload();
  });

  return {
    channels: channels?.filter(channel => isWithOthers(channel, blocked)),
    status,
    reload,
    loadMore() {
      // Each call restarts the delay, so events at 0, 100 and 200 ms lead to one request at 700
      // ms. Whether there is another page is checked only then.
      clearTimeout(pagingTimer.current);
      pagingTimer.current = setTimeout(() => {
        if (query.current?.hasNext) void dispatch(getGroupChannelListThunk(query.current, true));
      }, pagingDelayMs);
    },
  };
}

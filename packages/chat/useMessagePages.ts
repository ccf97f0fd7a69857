import { useIsFocused } from '@react-navigation/native';
import debug from 'debug';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { GroupChannel, GroupMessage, GroupMessageQuery } from '~/chatClient/GroupChannel';
import { keepTrying } from '~/chatClient/keepTrying';
import type { MessageType } from '~/chatCore/messagingEnums';
import {
  sbCreatePreviousMessageListQuery,
  sbGetMessageList,
  waitForSendbirdConnection,
} from '~/chatCore/sdk/messageFunctions';
import { useOnReconnect } from '~/chatCore/useOnReconnect';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';

const log = debug('keld:chat:useMessagePages');

interface Options {
  pageSize: number;
  types?: MessageType[];
  /** Called before the first page loads. */
  onStart?(): void;
  /** Keeps a page. Returns whether it has added something to the list, or else the next page loads. */
  onPage(page: GroupMessage[], isFirst: boolean): boolean;
}

/**
 * Loads the messages of a channel page by page, the newest first. Loads the first page again when the
 * user returns to the screen, and after a lost connection.
 */
export function useMessagePages(
  channel: GroupChannel | null | undefined,
  { pageSize, types, onStart, onPage }: Options,
) {
  const isFocused = useIsFocused();
  const [attempt, setAttempt] = useState(0);
  const [status, setStatus] = useState<'loading' | 'failed' | 'ready'>('loading');
  const [query, setQuery] = useState<GroupMessageQuery>();
  const { running, run } = useOneAtATime<'load'>();
  const url = channel?.url;
  /** Aborted when the user leaves the screen, and when the first page loads again. */
  const visit = useRef<AbortSignal>(undefined);

  const keepPage = useEffectEvent(onPage);
  const load = useEffectEvent(async (signal: AbortSignal) => {
    const first = sbCreatePreviousMessageListQuery(channel!, pageSize, types);
    if (!first) throw new Error('There is no chat user');
    onStart?.();
    let isFirst = true;
    do {
      const page = await sbGetMessageList(first);
      if (signal.aborted) return;
      if (keepPage(page, isFirst)) break;
      isFirst = false;
    } while (first.hasNext);
    setQuery(first);
    setStatus('ready');
  });

  useEffect(() => {
    if (!url || !isFocused) return;
    const leaving = new AbortController();
    visit.current = leaving.signal;
    waitForSendbirdConnection()
      .then(() => (leaving.signal.aborted ? undefined : load(leaving.signal)))
      .catch(error => {
        log('Could not load the messages', error);
        if (!leaving.signal.aborted) setStatus(last => (last === 'ready' ? last : 'failed'));
      });
    return () => leaving.abort();
  }, [url, isFocused, attempt]);

  const reload = () => setAttempt(last => last + 1);
  useOnReconnect(reload);

  return {
    status,
    isLoadingMore: Boolean(running),
    retry() {
      setStatus('loading');
      reload();
    },
    loadMore: () =>
      run('load', async () => {
        const signal = visit.current;
        if (!signal) return;
        const loadPage = async () => {
          while (query?.hasNext) {
            const page = await sbGetMessageList(query);
            if (signal.aborted || onPage(page, false)) return;
          }
        };
        await keepTrying(signal, loadPage, log);
      }),
  };
}

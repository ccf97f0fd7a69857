/*
 * Keeps the user in a live chat channel and hands the entered room to the component. One effect
 * runs the set-up through keepTrying and stores the room once it is entered. Raising the attempt
 * counter reruns that effect, and its cleanup aborts the old set-up and exits the old channel
 * before the next one starts. The previous room stays in state meanwhile, with isDisabled marking
 * a session that is being renewed.
 */
import debug from 'debug';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { isUsable } from '~/auth/tokenValidation';
import { useUserToken } from '~/auth/useUserToken';
import type { ChatChannel } from '~/chatClient/ChatClient';
import { keepTrying } from '~/chatClient/keepTrying';
import { hostPlatform } from '~/kit/host';
import { useShellContext } from '~/kit/ShellContext';

import { isRefusal } from './createLiveChatSession';
import { isBan, openChannelFunctions } from './openChannelFunctions';
import { type Room, setupLiveChat } from './setupLiveChat';

const log = debug('umo:liveChat:Chat');

const { sbDisconnect } = openChannelFunctions;

interface Options {
  channelUrl?: string;
  onEnter(room: Room): void;
  onBanned(): void;
}

/** Enters the channel for as long as the component is mounted, and again after the session is lost. */
export function useRoom({ channelUrl, onEnter, onBanned }: Options) {
  const { app, tokens, dispatchEvent } = useShellContext();
  const { appKey } = app;
  const { t } = useTranslation('liveChat');
  const [room, setRoom] = useState<Room>();
  const [failure, setFailure] = useState<'retrying' | 'final'>();
  /** True while the session is renewed. */
  const [isDisabled, setDisabled] = useState(false);
  const [attempt, setAttempt] = useState(0);

  const notify = (payload: string) => dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload });

  const getToken = useUserToken();
  const getUserToken = useEffectEvent(() => {
    // Without a room this is the first entry, so there is nothing to reconnect and no notice
    // appears.
    if (room && !isUsable(tokens.user)) {
      setDisabled(true);
      notify(t('chatReconnectingMessage'));
    }
    return getToken();
  });

  const resume = useEffectEvent(() => {
    if (isDisabled) notify(t('chatReconnectedMessage'));
    setDisabled(false);
  });

  const enter = useEffectEvent((entered: Room) => {
    log('setup 6 - save open channel');
    setRoom(entered);
    setFailure(undefined);
    resume();
    onEnter(entered);
  });

  /** Returns true if there is no point in another attempt. */
  const fail = useEffectEvent((error: Error) => {
    log('Failed to setup chat', error);
    if (isBan(error)) {
      onBanned();
      return true;
    }
    // The failure stays set between attempts, so a run of failures shows this message once.
    // Entering a room clears it.
    if (!failure) notify(t('chatErrorMessage'));
    setFailure(isRefusal(error) ? 'final' : 'retrying');
    return isRefusal(error);
  });

  useEffect(() => {
    if (!appKey || !channelUrl) return log('setup - missing app key, channel or token');
    const leaving = new AbortController();
    const { signal } = leaving;
    // The first try of attempt 0 keeps a connection that already exists. Its retries, and every
    // try of a later attempt, disconnect first.
    let isFirst = attempt === 0;
    let openChannel: ChatChannel | undefined;

    const setup = async () => {
      if (!isFirst) void sbDisconnect(); // a new client, because the last one may be broken
      isFirst = false;
      return setupLiveChat({
        appKey,
        channelUrl,
        signal,
        getUserToken: () => getUserToken(),
        onSessionRefreshed: () => resume(),
        onSessionLost() {
          // The session handler stays on the client after cleanup, so a late call must not start
          // another set-up.
          if (signal.aborted) return;
          setDisabled(true);
          // Counts from the attempt of this run: if the same session reports both an error and a
          // close, both calls set 1 after attempt 0, and the chat restarts once.
          setAttempt(attempt + 1);
        },
      });
    };
    void keepTrying(signal, setup, error => fail(error)).then(entered => {
      if (!entered || signal.aborted) return;
      openChannel = entered.openChannel;
      enter(entered);
    });

    return () => {
      log('Chat cleanup channel');
      leaving.abort();
      // Still undefined if the user leaves during the set-up. For that case setupLiveChat checks
      // the signal after entering and exits the channel itself.
      void openChannel?.exit().catch(log);
    };
  }, [appKey, channelUrl, attempt]);

  useEffect(() => {
    // browsers keep the connection for the next page with a chat
    if (hostPlatform === 'web') return;
    log('Chat app is launched');
    return () => {
      log('Chat app is killed');
      void sbDisconnect();
    };
  }, []);

  return {
    room,
    failure,
    isDisabled,
    /** Sets the chat up again, because its connection is broken. */
    restart: () => setAttempt(last => last + 1),
  };
}

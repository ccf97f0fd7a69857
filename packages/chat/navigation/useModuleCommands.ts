import type { NavigationContainerRefWithCurrent } from '@react-navigation/native';
import debug from 'debug';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel, GroupMessage } from '~/chatClient/GroupChannel';
import { getShortChannelUrl } from '~/chatCore/channelText';
import { sbGetGroupChannel } from '~/chatCore/sdk/channelFunctions';
import { sbGetMessage, waitForSendbirdConnection } from '~/chatCore/sdk/messageFunctions';
import { useChatAuth } from '~/chatCore/session/ChatAuthContext';
import { viewIsReadySelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { setChannel } from '~/chatCore/store/conversation';
import { KitSnack } from '~/kit/KitComponents';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import { useModuleCommandContext } from '~/kit/ModuleCommandContext';
import { useShellContext } from '~/kit/ShellContext';
import { wait } from '~/kit/utilities/wait';

import { chatConstants } from '../chatConstants';
import { getMainStack, openConversation } from './useChatNavigation';

const log = debug('umo:chat:navigation:ModuleCommandDispatcher');

const c = chatConstants;

/** Somebody who has just joined a group may not be a member at the chat service yet. */
export async function retryChannelFetch(url: string) {
  for (let attempt = 1; ; attempt++) {
    const channel = await sbGetGroupChannel(url).catch(() => undefined);
    if (attempt === 3 || (channel && channel.myMemberState !== 'none')) return channel;
    await wait(500 * (attempt + 1));
  }
}

/**
 * Runs the commands of the shell, which open a conversation: for a notification that was tapped, or for
 * the page of a group. A user who is signed out is asked to sign in first.
 */
export function useModuleCommands(
  container: NavigationContainerRefWithCurrent<Record<string, object | undefined>>,
  /** The name of the screen in front, or undefined until the first one is there. */
  currentRouteName?: string,
) {
  const { t } = useTranslation('messaging');
  const { dispatchEvent } = useShellContext();
  const { isAuthenticated, isReady, isMessagingEnabled } = useChatAuth();
  const { moduleCommand, setModuleCommand } = useModuleCommandContext();
  const viewIsReady = useSelector(viewIsReadySelector);
  const dispatch = useDispatch<ChatDispatch>();
  const signInRequest = useRef<ModuleCommand>(undefined);

  function open(channel: GroupChannel, message?: GroupMessage) {
    const before = container.getRootState();
    openConversation(container, getShortChannelUrl(channel.url), message?.parentMessageId);
    // otherwise the user is asked about unsaved changes, which need the channel that is open
    if (container.getRootState() !== before) dispatch(setChannel(channel));
  }

  const commands: Record<string, (command: ModuleCommand) => Promise<void>> = {
    async [c.COMMAND_HANDLE_NOTIFICATION]({ sendbird }) {
      const { channel: record, message_id } = JSON.parse(sendbird as string);
      const channel = await sbGetGroupChannel(record.channel_url);
      open(channel, message_id && (await sbGetMessage(message_id, channel)));
    },
    async [c.COMMAND_NAVIGATE_GROUP_CHANNEL]({ chat_client_channel_id }) {
      const channel = await retryChannelFetch(chat_client_channel_id as string);
      if (channel?.myMemberState === 'joined') open(channel);
      if (channel?.myMemberState === 'none')
        KitSnack.show(t('errorJoiningChannel'), KitSnack.duration.LONG);
    },
  };

  async function run(command: ModuleCommand) {
    try {
      await waitForSendbirdConnection();
      await commands[command.name ?? '']?.(command);
    } catch (error) {
      log('Failed to run the command', command.name, error);
    }
  }

  const handle = useEffectEvent((command: ModuleCommand) => {
    if (!isAuthenticated) {
      if (signInRequest.current === command) return; // the user has closed the sign-in
      signInRequest.current = command;
      return dispatchEvent({ type: 'AUTHENTICATE_USER' });
    }
    if (!viewIsReady || !getMainStack(container)) return;
    void setModuleCommand();
    void run(command);
  });
  useEffect(() => {
    if (currentRouteName && isReady && isMessagingEnabled && moduleCommand) handle(moduleCommand);
  }, [currentRouteName, isAuthenticated, isReady, moduleCommand, viewIsReady, isMessagingEnabled]);
}

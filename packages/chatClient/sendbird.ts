import SendbirdChat, { ConnectionHandler, SessionHandler } from '@sendbird/chat';
import { GroupChannelHandler, GroupChannelModule } from '@sendbird/chat/groupChannel';
import { OpenChannelModule } from '@sendbird/chat/openChannel';

import type { ChatClient } from './ChatClient';

/** A private part of the SDK. */
interface OnlineDetector {
  isAvailableOnWeb: boolean;
  isOnline(): Promise<boolean>;
}

/** Creates a client with a connection of its own. */
export function createChatClient(appId: string): ChatClient {
  const client = SendbirdChat.init({
    appId,
    modules: [new OpenChannelModule(), new GroupChannelModule()],
    newInstance: true,
    appStateToggleEnabled: false, // the chats decide when the connection may close
  });
  const { _onlineDetector: detector } = client as unknown as { _onlineDetector: OnlineDetector };
  // phones would request google.com before each upload, and no file could be sent where it is blocked
  if (!detector.isAvailableOnWeb) detector.isOnline = async () => true;

  const { setSessionHandler, addConnectionHandler } = SendbirdChat.prototype;
  const { addGroupChannelHandler } = GroupChannelModule.prototype;
  // the SDK refuses plain objects
  client.groupChannel.addGroupChannelHandler = (key, handler) =>
    addGroupChannelHandler.call(client.groupChannel, key, new GroupChannelHandler(handler));
  return Object.assign(client, {
    setSessionHandler(handler: SessionHandler) {
      setSessionHandler.call(client, new SessionHandler(handler));
    },
    addConnectionHandler(key: string, handler: ConnectionHandler) {
      addConnectionHandler.call(client, key, new ConnectionHandler(handler));
    },
  });
}

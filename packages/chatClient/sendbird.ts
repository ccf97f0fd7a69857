import SendbirdChat from '@sendbird/chat';
import { GroupChannelModule } from '@sendbird/chat/groupChannel';
import { OpenChannelModule } from '@sendbird/chat/openChannel';

import type { ChatClient } from './ChatClient';

/** Creates a client with a connection of its own. */
export const createChatClient = (appId: string): ChatClient =>
  SendbirdChat.init({
    appId,
    modules: [new OpenChannelModule(), new GroupChannelModule()],
    newInstance: true,
    appStateToggleEnabled: false, // the chats decide when the connection may close
  });

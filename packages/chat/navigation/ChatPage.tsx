import { ChatAuthBoundary } from '~/chatCore/navigation/ChatAuthBoundary';
import { OnceFocused } from '~/kit/navigation/OnceFocused';

import { chatConstants } from '../chatConstants';
import { chatPages } from './chatPages';
import type { ChatScreenName } from './chatStacks';

const { CHANNEL_LIST_SCREEN, DISCOVER_TAB } = chatConstants;

/** Guests can open these, and nobody has to wait for the chat there. */
const openToAll: ChatScreenName[] = [CHANNEL_LIST_SCREEN, DISCOVER_TAB];

/** The content of a screen. Most ask guests to sign in first. */
export function ChatPage({ name }: { name: ChatScreenName }) {
  const Page = chatPages[name];
  return openToAll.includes(name) ? (
    <OnceFocused>
      <Page />
    </OnceFocused>
  ) : (
    <ChatAuthBoundary>
      <Page />
    </ChatAuthBoundary>
  );
}

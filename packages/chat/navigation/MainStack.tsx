import { hostPlatform } from '~/kit/host';
import { Stack } from '~/kit/navigation/Stack';

import { chatConstants } from '../chatConstants';
import { EmptyScreen } from '../pages/EmptyScreen';
import { ChatPage } from './ChatPage';
import { ChatScreenHeader } from './ChatScreenHeader';
import { innerStacks } from './chatStacks';
import { withConversationHistory } from './conversationHistory';
import { headerTitleStyle } from './headerTitleStyle';
import { mainHeaders } from './mainHeaders';

const { CHANNEL_LIST_SCREEN, DISCOVER_TAB, JOIN_REQUESTS_SCREEN, MAIN_STACK } = chatConstants;

/** On wide screens these belong to no conversation, so they have no header above them. */
const withoutHeader: string[] = [CHANNEL_LIST_SCREEN, DISCOVER_TAB, JOIN_REQUESTS_SCREEN];

interface HeaderProps {
  route: { name: string; params?: { title?: string } };
}

const wideOptions = {
  header: ({ route }: HeaderProps) => (
    <ChatScreenHeader screen={route.name} title={route.params?.title} />
  ),
};

/**
 * The conversations with their threads and prayers. On wide screens this is the right pane: the list is
 * beside it, so the screen of the list is empty.
 */
export const MainStack = ({ isWide }: { isWide: boolean }) => (
  <Stack.Navigator
    UNSTABLE_router={hostPlatform === 'web' ? withConversationHistory : undefined}
    // the cards above return the focus themselves, also to the header, which the default layout ignores
    screenLayout={({ children }) => children}
    screenOptions={{
      headerShadowVisible: false,
      headerTitleStyle,
      // on wide screens a tablet would move the whole pane
      ...(isWide && hostPlatform !== 'web' && { animation: 'none' }),
    }}>
    {innerStacks[MAIN_STACK].map(name => {
      const isEmpty = isWide && name === CHANNEL_LIST_SCREEN;
      const options = isWide
        ? { ...wideOptions, headerShown: !withoutHeader.includes(name) }
        : mainHeaders[name];
      return (
        <Stack.Screen key={name} name={name} options={options}>
          {() => (isEmpty ? <EmptyScreen /> : <ChatPage name={name} />)}
        </Stack.Screen>
      );
    })}
  </Stack.Navigator>
);

/*
 * Declares the outer navigator of the chat: the main stack, the nested stacks for the details and
 * the settings, and a screen for each name in `modalScreens`. `isWide` and the platform decide
 * together how a page opens above the conversations: as a transparent card, as a modal of the
 * platform or as a plain screen. `ChatStack` sets that outer look, while `PageStack` runs the
 * navigator inside the details or the settings, with its own headers and background.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';

import { appTitleSelector } from '~/chatCore/store/chatSelectors';
import { hostPlatform } from '~/kit/host';
import { Stack } from '~/kit/navigation/Stack';
import { KitColors } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';
import { ChatPage } from './ChatPage';
import { type InnerStack, innerStacks, modalScreens } from './chatStacks';
import { MainScreen } from './MainScreen';
import { ModalCard } from './ModalCard';
import { useScreenHeader } from './useScreenHeader';

const { CHANNEL_DETAILS_MODAL, CHAT_SETTINGS_MODAL, MAIN_STACK } = chatConstants;

/** Wide web pages keep the conversations in sight, below a card. */
const cardOptions = {
  presentation: 'transparentModal' as const,
  headerShown: false,
  cardStyle: { backgroundColor: 'transparent' },
  contentStyle: { backgroundColor: 'transparent' },
};

/** All screens of the chat: the conversations, and what opens above them. */
export function ChatStack({ isWide }: { isWide: boolean }) {
  const title = useSelector(appTitleSelector);
  const getHeader = useScreenHeader();
  const hasCards = isWide && hostPlatform === 'web';
  const modalOptions = hostPlatform === 'web' ? {} : { presentation: 'modal' as const };
  // On the web `ModalCard` wraps the page at each width and only `isCard` changes. If narrow pages
  // dropped the wrapper, React would mount the page anew when the window changes its width.
  const inCard = (page: ReactNode) =>
    hostPlatform === 'web' ? <ModalCard isCard={hasCards}>{page}</ModalCard> : page;

  // `options` only count without cards. The outer header is off, because `PageStack` draws a
  // header for each of its pages.
  const renderInnerStack = (
    name: Exclude<InnerStack, typeof MAIN_STACK>,
    options: object = { headerShown: false },
  ) => (
    <Stack.Screen name={name} options={hasCards ? cardOptions : options}>
      {() => inCard(<PageStack name={name} />)}
    </Stack.Screen>
  );

  return (
    <Stack.Navigator screenOptions={{ title, headerShadowVisible: false }}>
      <Stack.Screen name={MAIN_STACK} options={{ headerShown: false, gestureEnabled: false }}>
        {() => <MainScreen isWide={isWide} />}
      </Stack.Screen>
      {renderInnerStack(CHANNEL_DETAILS_MODAL)}
      {renderInnerStack(CHAT_SETTINGS_MODAL, { ...modalOptions, headerShown: false })}
      {modalScreens.map(name => (
        <Stack.Screen
          key={name}
          name={name}
          options={
            hasCards ? cardOptions : props => ({ ...modalOptions, ...getHeader(name)(props) })
          }>
          {() => inCard(<ChatPage name={name} />)}
        </Stack.Screen>
      ))}
    </Stack.Navigator>
  );
}

/** The details or the settings: a modal with several pages. */
function PageStack({ name }: { name: Exclude<InnerStack, typeof MAIN_STACK> }) {
  // `getHeader(screen)` gives a function of the screen's props, so it can serve as `options`
  // directly. `ChatStack` calls it instead, to merge its result over `modalOptions`.
  const getHeader = useScreenHeader();
  return (
    <Stack.Navigator
      screenOptions={{
        headerShadowVisible: false,
        contentStyle: { backgroundColor: KitColors.N0 },
      }}>
      {innerStacks[name].map(screen => (
        <Stack.Screen key={screen} name={screen} options={getHeader(screen)}>
          {() => <ChatPage name={screen} />}
        </Stack.Screen>
      ))}
    </Stack.Navigator>
  );
}

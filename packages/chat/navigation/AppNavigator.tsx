/*
 * Sets up the outermost navigator, with the chat on one screen and a not-found page on the other.
 * Inside the chat screen, the sign-in state, the width and whether messaging is enabled decide
 * between the full chat stack and a plain page with a header. Those values come from hooks, so the
 * choice is made again when one of them changes, without navigating.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { NotFoundScreen } from '~/app/NotFoundScreen';
import { ChatAuthBoundary } from '~/chatCore/navigation/ChatAuthBoundary';
import { useIsWide } from '~/chatCore/navigation/useIsWide';
import { ChatReady, useChatAuth } from '~/chatCore/session/ChatAuthContext';
import { appTitleSelector } from '~/chatCore/store/chatSelectors';
import { canLeaveRoot } from '~/kit/canLeaveRoot';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { Stack } from '~/kit/navigation/Stack';
import { useAutoRotate } from '~/media/useAutoRotate';

import { chatConstants } from '../chatConstants';
import { ChatLeftNavButton, ChatLeftNavType } from '../header/ChatLeftNavButton';
import { ChatStack } from './ChatStack';
import { ListTitle } from './mainHeaders';
import { useLockedOrientationAndSizeClass } from './useLockedOrientationAndSizeClass';

const { APP_STACK, NOT_FOUND_SCREEN } = chatConstants;

export function AppNavigator({ appKey }: { appKey: string }) {
  const title = useSelector(appTitleSelector);
  // Passed down through the render callback of the screen below, so ChatScreens receives it as a
  // prop and not as a route parameter.
  const isWide = useIsWide();
  useLockedOrientationAndSizeClass();
  return (
    <Stack.Navigator screenOptions={{ headerShown: false, title }}>
      <Stack.Screen name={APP_STACK} initialParams={{ appKey }}>
        {() => <ChatScreens isWide={isWide} />}
      </Stack.Screen>
      <Stack.Screen name={NOT_FOUND_SCREEN} component={NotFoundScreen} />
    </Stack.Navigator>
  );
}

/**
 * Chooses what the chat screen holds. A guest on a narrow screen gets ChatStack, while on a wide
 * screen the same guest gets ListTitle above ChatAuthBoundary. A signed-in user on a wide screen
 * stays with the boundary until the status is 'ready'. Without messaging, ChatReady takes its
 * place at either width.
 */
function ChatScreens({ isWide }: { isWide: boolean }) {
  const { isAuthenticated, isMessagingEnabled, status } = useChatAuth();
  useAutoRotate();
  // on narrow screens guests find groups, and only the other pages ask them to sign in
  if (isMessagingEnabled && (!isWide || (isAuthenticated && status === 'ready')))
    return <ChatStack isWide={isWide} />;
  // the address stays, so the sign-in leads to the page that people wanted to open
  return (
    <KitSafeAreaView style={styles.page}>
      {(!isAuthenticated || canLeaveRoot) && (
        <View style={styles.header}>
          {isAuthenticated ? <ChatLeftNavButton type={ChatLeftNavType.Dismiss} /> : <ListTitle />}
        </View>
      )}
      {isMessagingEnabled ? <ChatAuthBoundary /> : <ChatReady />}
    </KitSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { height: 64, justifyContent: 'center' },
});

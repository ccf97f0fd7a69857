import { useSelector } from 'react-redux';

import { Stack } from '~/kit/navigation/Stack';
import { useAutoRotate } from '~/media/useAutoRotate';

import { chatConstants } from '../chatConstants';
import { NotFoundScreen } from '../pages/NotFoundScreen';
import { appTitleSelector } from '../store/chatSelectors';
import { ChatStack } from './ChatStack';
import { useIsWide } from './useIsWide';
import { useLockedOrientationAndSizeClass } from './useLockedOrientationAndSizeClass';

const { APP_STACK, NOT_FOUND_SCREEN } = chatConstants;

export function AppNavigator({ appKey }: { appKey: string }) {
  const title = useSelector(appTitleSelector);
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

function ChatScreens({ isWide }: { isWide: boolean }) {
  useAutoRotate();
  return <ChatStack isWide={isWide} />;
}

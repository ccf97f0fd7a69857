/*
 * Tests where the sign-in navigator goes when it is left: back in the surrounding stack, or out
 * through a dismiss function. The provider list and the native dismiss call are replaced, so only
 * the navigator's own choice is observed.
 */
import { NavigationContainer } from '@react-navigation/native';
import { Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { QUENTERRA_PHONE_AUTH_PROVIDER_ID as mockPhone } from '~/kit/authProviders';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { Stack } from '~/kit/navigation/Stack';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { AuthNavigator } from './AuthNavigator';

jest.mock('~/kit/NativeHelpers', () => ({
  ...jest.requireActual('~/kit/NativeHelpers'),
  dismissHostedModal: jest.fn(),
}));
jest.mock('./screens/AuthProviderList', () => ({ AuthProviderList: () => null }));
// Offers the phone provider, without which the navigator would neither go back nor leave after a
// sign-in. Jest moves this call above the imports and lets the factory use only outside variables
// whose names begin with `mock`, hence the alias `mockPhone`.
jest.mock('./AuthContext', () => ({
  useAuthProvidersFromContext: () => ({
    loginEnabledProviders: [{ authproviderid: mockPhone }],
  }),
}));

beforeEach(() => jest.mocked(dismissHostedModal).mockClear());

const Conversations = () => <Text>Conversations</Text>;

test('inside another stack, the close button returns to the previous screen', async () => {
  // Starts on the second of two routes, so that `canGoBack()` is true for the outer stack.
  await show(
    <NavigationContainer
      initialState={{ index: 1, routes: [{ name: 'Conversations' }, { name: 'SignIn' }] }}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Conversations" component={Conversations} />
        <Stack.Screen name="SignIn">{() => <AuthNavigator appKey="GRACE" />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await press(screen.getByLabelText('Close'));
  await waitFor(() => expect(screen.queryByLabelText('Close')).toBeNull());
  screen.getByText('Conversations');
  expect(dismissHostedModal).not.toHaveBeenCalled();
});

test('on its own, it calls dismiss for the close button and after a sign-in', async () => {
  const dismiss = jest.fn();
  const navigator = (props: object, user?: string) => (
    <ShellContextProvider
      shellData={{ ...defaultShellData, tokens: { ...defaultShellData.tokens, user } }}>
      <NavigationContainer>
        <AuthNavigator appKey="GRACE" {...props} />
      </NavigationContainer>
    </ShellContextProvider>
  );
  await show(navigator({ dismiss }));
  await press(screen.getByLabelText('Close'));
  expect(dismiss).toHaveBeenCalledTimes(1);
  expect(dismissHostedModal).not.toHaveBeenCalled();

  // Without a `dismiss` prop the default is used. The user's token makes the navigator leave
  // without a press.
  await show(navigator({}, 'token'));
  expect(dismissHostedModal).toHaveBeenCalledTimes(1);
});

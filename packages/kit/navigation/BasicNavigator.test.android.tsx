/*
 * Checks the order in which a stack and the `BasicNavigator` around it handle Android's back
 * button. The stack goes back while it can; on its first screen the press gets through to the
 * navigator, which dismisses the modal.
 */
import { NavigationContainer } from '@react-navigation/native';
import { DeviceEventEmitter, Text } from 'react-native';

import { act, press, screen, show } from '#test';

import { BasicNavigator } from './BasicNavigator';
import { Stack } from './Stack';

const mockDismiss = jest.fn();
// The arrow function reads `mockDismiss` when it is called. Jest moves this mock above the
// constant, which has no value yet at that point.
jest.mock('../NativeHelpers', () => ({ dismissHostedModal: () => mockDismiss() }));

const pressBackButton = () => act(async () => DeviceEventEmitter.emit('hardwareBackPress'));

test('the back button goes back in the stack, and on its first screen closes the modal', async () => {
  const First = ({ navigation }: any) => (
    <Text onPress={() => navigation.push('Second')}>first</Text>
  );
  await show(
    <BasicNavigator>
      <BasicNavigator>
        <NavigationContainer>
          <Stack.Navigator>
            <Stack.Screen name="First" component={First} />
            <Stack.Screen name="Second">{() => <Text>second</Text>}</Stack.Screen>
          </Stack.Navigator>
        </NavigationContainer>
      </BasicNavigator>
    </BasicNavigator>,
  );
  await press(screen.getByText('first'));
  await screen.findByText('second');

  await pressBackButton();
  screen.getByText('first');
  expect(mockDismiss).not.toHaveBeenCalled();
  await pressBackButton();
  // Two navigators are nested, but the handler that is asked first returns true, which ends the
  // event. So the modal is dismissed once, not twice.
  expect(mockDismiss).toHaveBeenCalledTimes(1);
});

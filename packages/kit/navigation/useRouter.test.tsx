/*
 * Tests `useRouter` in a plain React Navigation container, without `Pages` around it. One
 * component serves as all three screens and shows its route's name and parameters, so the texts
 * tell which screen is in front and what it received.
 */
import { NavigationContainer, useRoute } from '@react-navigation/native';
import { Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { Stack } from './Stack';
import { useRouter } from './useRouter';

const mockDismiss = jest.fn();
jest.mock('../NativeHelpers', () => ({ dismissHostedModal: () => mockDismiss() }));

/**
 * No `FindPageContext` is provided here, so the paths can come only from this config, although
 * linking is off for the browser's address.
 */
const linking = {
  prefixes: [],
  enabled: false,
  config: { screens: { Start: 'app/start', Event: 'app/events/:id', Form: 'app/form' } },
};

/** Shows its name and parameters, and has links to other paths. */
function Page() {
  const { push, back, params } = useRouter();
  const to = (path: string) => (
    <Text key={path} onPress={() => push(path)}>
      {path}
    </Text>
  );
  // Sorting makes the text independent of the order of the parameters: "7" comes before "Choir &
  // tea".
  return (
    <>
      <Text>{[useRoute().name, ...Object.values(params).sort()].join(' ')}</Text>
      {['/app/start?from=form', '/app/events/7?eventTitle=Choir%20%26%20tea', '/app/form'].map(to)}
      <Text onPress={back}>back</Text>
    </>
  );
}

/** Presses a text on the top screen, which is the last one. The screens below it stay mounted. */
const tap = async (text: string) => press(screen.getAllByText(text).at(-1)!);

test('opens screens by their paths, goes back, and closes the modal from the first screen', async () => {
  await show(
    <NavigationContainer linking={linking}>
      <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
        <Stack.Screen name="Start" component={Page} />
        <Stack.Screen name="Event" component={Page} />
        <Stack.Screen name="Form" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // The title must arrive decoded and whole, without "%26" splitting the query.
  await tap('/app/events/7?eventTitle=Choir%20%26%20tea');
  await screen.findByText('Event 7 Choir & tea');

  await tap('/app/form');
  await screen.findByText('Form');
  // This returns to the first screen with new parameters instead of adding another one. That is
  // why, further down, one "back" removes the form and the next closes the modal.
  await tap('/app/start?from=form');
  await screen.findByText('Start form');

  await tap('/app/form');
  await screen.findByText('Form');
  await tap('back');
  await waitFor(() => expect(screen.queryByText('Form')).toBeNull());
  expect(mockDismiss).not.toHaveBeenCalled();
  await tap('back');
  expect(mockDismiss).toHaveBeenCalledTimes(1);
});

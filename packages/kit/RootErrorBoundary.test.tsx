import { Text } from 'react-native';

import { press, screen, show } from '#test';

import { inRootWrapper } from './RootWrapper';

let isBroken: boolean;

function Page() {
  if (isBroken) throw new Error('broken');
  return <Text>Good morning</Text>;
}

beforeEach(() => {
  isBroken = true;
  jest.spyOn(console, 'error').mockReturnValue(); // React logs the error too
});

test('a root that fails to render shows an error, and can be started again', async () => {
  const Root = inRootWrapper(Page);
  await show(<Root />);
  await screen.findByText('Something went wrong.');
  await press(screen.getByText('Retry'));
  screen.getByText('Something went wrong.');
  isBroken = false;
  await press(screen.getByText('Retry'));
  await screen.findByText('Good morning');
});

test('a root that is too small for an error stays empty', async () => {
  const Root = inRootWrapper(Page, false);
  await show(<Root />);
  expect(screen.queryByRole('alert')).toBeNull();
});

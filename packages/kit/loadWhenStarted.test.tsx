/*
 * Follows one `StartedRoot` component through a failed load, a second start that loads it, and a
 * third that reuses the result. The error boundary turns the failure into text that the test can
 * find.
 */
import { Component, type ReactNode } from 'react';
import { Text } from 'react-native';

import { screen, show } from '#test';

import { network } from '#test/fakeNetwork';

import { loadWhenStarted } from './loadWhenStarted';

class ErrorBoundary extends Component<{ children: ReactNode }> {
  state = { message: '' };
  static getDerivedStateFromError = ({ message }: Error) => ({ message });
  render = () => (this.state.message ? <Text>{this.state.message}</Text> : this.props.children);
}

const Greeting = ({ name }: { name: string }) => <Text>Good morning, {name}</Text>;

test('a root loads when it starts, and the next start tries again after a failure', async () => {
  // Only the first call rejects. Later calls return `Greeting`.
  const load = jest.fn(async () => Greeting).mockRejectedValueOnce(new Error('No network'));
  const { StartedRoot } = loadWhenStarted(load);
  expect(load).not.toHaveBeenCalled();
  // In browsers, `loadScripts` would call `load` again if the server answered, and the count below
  // would be wrong.
  network.answer = network.offline;

  jest.spyOn(console, 'error').mockImplementation(() => {});
  await show(
    <ErrorBoundary>
      <StartedRoot name="Ruth" />
    </ErrorBoundary>,
  );
  expect(await screen.findByText('No network')).toBeTruthy();

  for (const name of ['Ruth', 'Elias']) {
    await show(<StartedRoot name={name} />);
    expect(await screen.findByText(`Good morning, ${name}`)).toBeTruthy();
  }
  expect(load).toHaveBeenCalledTimes(2);
});

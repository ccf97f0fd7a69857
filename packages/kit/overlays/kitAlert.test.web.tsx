/*
 * Opens the browser dialog through `kitAlert` and answers it by a press or by Escape. The dialog
 * lives in a React root of its own, so the tests render nothing themselves and look for its texts
 * in the page.
 */
import type { AlertButton, AlertOptions } from 'react-native';

import { act, press, screen, waitFor } from '#test';

import { kitAlert } from './kitAlert';

const ask = (buttons?: AlertButton[], options?: AlertOptions) =>
  act(async () => kitAlert('Delete message', 'It is gone for everyone.', buttons, options));

/**
 * Waits, because the dialog leaves the page only when it reports that it has hidden.
 */
const isGone = () => waitFor(() => expect(screen.queryByText('Delete message')).toBeNull());

test('shows our own dialog in browsers, and calls onPress of the pressed button', async () => {
  const remove = jest.fn();
  await ask([
    { text: 'No, cancel', style: 'cancel' },
    { text: 'Yes, delete', style: 'destructive', onPress: remove },
  ]);
  screen.getByText('It is gone for everyone.');
  await press(screen.getByText('Yes, delete'));
  expect(remove).toHaveBeenCalledTimes(1);
  await isGone();
});

const escape = () =>
  act(async () => {
    document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  });

test('Escape chooses the cancel button, calls onDismiss, or does nothing', async () => {
  const [cancel, remove, dismiss] = [jest.fn(), jest.fn(), jest.fn()];
  const buttons: AlertButton[] = [
    { text: 'Cancel', style: 'cancel', onPress: cancel },
    { text: 'Delete', onPress: remove },
  ];
  // Without options, Escape counts as a press of the cancel button.
  await ask(buttons);
  await escape();
  await isGone();
  // With `onDismiss`, Escape calls that and not the cancel button.
  await ask(buttons, { cancelable: true, onDismiss: dismiss });
  await escape();
  await isGone();
  // Here Escape changes nothing, and the dialog stays until Delete is pressed.
  await ask(buttons, { cancelable: false });
  await escape();
  screen.getByText('Delete message');
  await press(screen.getByText('Delete'));
  await isGone();
  // One call each, so no round has called the function of another.
  expect([cancel, dismiss, remove].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1]);
});

test('without buttons it has an OK button', async () => {
  await ask();
  await press(screen.getByText('OK'));
  await isGone();
});

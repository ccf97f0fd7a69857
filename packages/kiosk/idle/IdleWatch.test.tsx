/*
 * Moves a fake clock past the limits of `IdleWatch` and checks when the question appears and when
 * `onReset` runs. `open` shows a page inside both providers, as the watch reads typing and dialogs
 * from one context and the roll call from the other. `wait` advances the time within `act`, so
 * that state set by timers is rendered before the next check.
 */
import { useEffect, useState } from 'react';
import { Text } from 'react-native';

import { act, press, screen, show, type } from '#test';

import '#test/fakeNetwork';

import { CheckInContextProvider, useCheckInContext } from '../CheckInContext';
import { KioskModal } from '../dialogs/KioskModal';
import { KioskInput } from '../inputs/KioskInput';
import { KioskContextProvider } from '../KioskContext';
import { IdleWatch } from './IdleWatch';

const onReset = jest.fn();

function Page({ isRollCall = false, hasDialog = false }) {
  const { setIsRollCall } = useCheckInContext();
  const [text, setText] = useState('');
  const [isOpen, setOpen] = useState(hasDialog);
  useEffect(() => setIsRollCall(isRollCall), [isRollCall, setIsRollCall]);
  return (
    <IdleWatch isActive page="SearchProfile" onReset={onReset}>
      <KioskInput placeholder="Name" value={text} onChangeText={setText} />
      <KioskModal isVisible={isOpen} onClose={() => setOpen(false)}>
        <Text onPress={() => setOpen(false)}>Allergies: nuts</Text>
      </KioskModal>
    </IdleWatch>
  );
}

async function open(page = <Page />) {
  await show(
    <KioskContextProvider>
      <CheckInContextProvider>{page}</CheckInContextProvider>
    </KioskContextProvider>,
  );
  await wait(0);
}

const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
const question = () => screen.queryByText('Still there?');

beforeEach(() => {
  // Also replaces `Date.now`, from which the watch computes its deadline.
  jest.useFakeTimers();
  onReset.mockClear();
});
afterEach(() => jest.useRealTimers());

test('a kiosk that is left alone asks, then resets after 15 seconds', async () => {
  await open();
  await wait(44);
  expect(question()).toBeNull();
  await wait(2);
  expect(question()).toBeTruthy();
  await press(screen.getByText('Close and continue'));
  await wait(1);
  expect(question()).toBeNull();

  // Since the press 1 + 45 seconds have passed, so the question is about one second old and shows
  // 14, or still 15.
  await wait(45);
  expect(screen.getByText(/Restarting in 1[45]s/)).toBeTruthy();
  await wait(12);
  expect(onReset).not.toHaveBeenCalled();
  await wait(4);
  expect(onReset).toHaveBeenCalledTimes(1);
  await wait(1);
  expect(question()).toBeNull();
});

test('typing counts as a touch', async () => {
  await open();
  await wait(40);
  await type(screen.getByPlaceholderText('Name'), 'Ada');
  // The field reports the end of typing a second after the last letter. That counts as a use too,
  // so the 45 seconds start again here.
  await wait(2);
  await wait(44);
  expect(question()).toBeNull();
  await wait(3);
  expect(question()).toBeTruthy();
});

test('an open dialog gives people five minutes', async () => {
  await open(<Page hasDialog />);
  // The limit is 300 seconds: 295 is too early, 302 is late enough, and at 318 the countdown of 15
  // is over as well.
  await wait(295);
  expect(question()).toBeNull();
  await wait(7);
  expect(question()).toBeTruthy();
  await wait(16);
  expect(onReset).toHaveBeenCalledTimes(1);
});

test('staff are not asked during the roll call', async () => {
  await open(<Page isRollCall />);
  await wait(3600);
  expect(question()).toBeNull();
});

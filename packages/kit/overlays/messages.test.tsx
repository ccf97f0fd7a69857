/*
 * Tests messages from the call that shows them to the moment they disappear: those of `KitSnack`
 * above the roots, those that a screen or a modal renders, and those of the snackbar context. Time
 * is simulated, and the tests look shortly before and after a message is due to end.
 */
import { DeviceEventEmitter, Text, View } from 'react-native';

import { act, press, renderHook, screen, show, within } from '#test';

import { RootWrapper } from '../RootWrapper';
import KitModalV2, { useKitModalSnack } from './KitModalV2';
import { KitSnack } from './KitSnack';
import { KitSnackDuration } from './KitSnackDuration';
import { KitSnackRender } from './KitSnackRender';
import { SnackbarContextProvider, useSnackbarContext } from './SnackbarContext';

jest.mock('../PlatformBridge', () => ({
  PlatformBridge: { addListener() {}, removeListeners() {} },
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Advances the time in steps, so that React can render between them. */
async function pass(ms: number) {
  // Time passes in whole steps, so 250 would advance it by 300 ms. Use multiples of 100.
  for (let step = 0; step < ms; step += 100) {
    await act(async () => jest.advanceTimersByTime(100));
  }
}

const sees = (text: string) => Boolean(screen.queryByText(text));

test('shows a message for its duration, and not again in the next root', async () => {
  await show(<Text>A screen</Text>);
  // `void` drops the handle that `show` returns.
  await act(async () => void KitSnack.show('Settings updated'));
  await act(async () => void KitSnack.show('Logged out', KitSnackDuration.LONG));
  expect(sees('Settings updated') && sees('Logged out')).toBe(true);
  await pass(2500);
  // After 2.5 seconds the message with the default duration has gone, and the long one is still
  // there.
  expect([sees('Settings updated'), sees('Logged out')]).toEqual([false, true]);
  // Four seconds after the call the long message is over too, so a new root must not bring it
  // back.
  await pass(1500);
  await show(<Text>The next root</Text>);
  expect(sees('Logged out')).toBe(false);
});

test('shows a repeated message once, for its whole duration', async () => {
  await show(<Text>A screen</Text>);
  // The calls come at 0, 500, 1000 and 1500 ms, and the loop ends at 2000.
  for (let press = 0; press < 4; press++) {
    await act(async () => void KitSnack.show('Try again'));
    await pass(500);
  }
  expect(screen.getAllByText('Try again')).toHaveLength(1);
  // Now at 3400 ms, the last call is 1900 ms old. If the time still counted from the first one,
  // the message would be gone.
  await pass(1400);
  expect(sees('Try again')).toBe(true);
  await pass(500);
  expect(sees('Try again')).toBe(false);
});

test('hides a message by its handle, and warns about any other value', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  await show(<Text>A screen</Text>);
  let handle: unknown;
  await act(async () => void (handle = KitSnack.show('Downloading...')));
  // The text is not a handle, so this hides nothing and logs a warning that names the type of the
  // value.
  await act(async () => KitSnack.hide('Downloading...'));
  expect(sees('Downloading...')).toBe(true);
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('string'));
  await act(async () => KitSnack.hide(handle));
  expect(sees('Downloading...')).toBe(false);
  warn.mockRestore();
});

test('shows messages in the root that got the focus last', async () => {
  const roots = ['feed', 'chat', 'header'];
  await show(
    <>
      {roots.map(name => (
        <View key={name} testID={name}>
          <RootWrapper componentId={name} size={name === 'header' ? 'part' : 'screen'}>
            <Text>{name}</Text>
          </RootWrapper>
        </View>
      ))}
    </>,
  );
  await act(async () => void KitSnack.show('Saved'));
  const seen = [];
  // The message is sent once and moves with the focus, so each round looks for the root that has
  // it now.
  for (const componentId of ['feed', 'chat', 'header']) {
    await act(async () => DeviceEventEmitter.emit('Focus', { componentId, focused: true }));
    seen.push(roots.find(name => within(screen.getByTestId(name) as any).queryByText('Saved')));
  }
  // The header is only a part of the screen, so its focus leaves the message in the chat.
  expect(seen).toEqual(['feed', 'chat', 'chat']);
  // Lets the message run out, because the roots share one queue and the next test would start with
  // it.
  await pass(3000);
});

test('tells the screen when its message has hidden', async () => {
  const setVisible = jest.fn();
  const snack = { message: 'Message reported', duration: KitSnackDuration.SHORT, setVisible };
  await show(<KitSnackRender visible {...snack} />);
  await pass(1900);
  expect(sees('Message reported')).toBe(true);
  expect(setVisible).not.toHaveBeenCalled();
  await pass(600);
  // One call with `false`, made between 1900 and 2500 ms after the message appeared.
  expect(setVisible.mock.calls).toEqual([[false]]);
});

test('shows a message in a modal for two seconds, and a repeated one for two seconds more', async () => {
  function Content() {
    const { show } = useKitModalSnack();
    return <Text onPress={() => show('Try again')}>Save</Text>;
  }
  await show(
    <KitModalV2 isVisible>
      <Content />
    </KitModalV2>,
  );
  await press(screen.getByText('Save'));
  await pass(1900);
  await press(screen.getByText('Save'));
  // 3800 ms after the first press but only 1900 after the second, which has started the time
  // again.
  await pass(1900);
  expect(sees('Try again')).toBe(true);
  await pass(600);
  expect(sees('Try again')).toBe(false);
});

test('useKitModalSnack throws outside of a modal', async () => {
  // React logs errors that are thrown while rendering, which would clutter the output of the test.
  jest.spyOn(console, 'error').mockImplementation();
  await expect(async () => renderHook(() => useKitModalSnack())).rejects.toThrow(
    'useKitModalSnack must be used within a KitModalV2',
  );
  jest.restoreAllMocks();
});

describe('showSnackbar', () => {
  function Sender({ text }: { text: string }) {
    const { showSnackbar } = useSnackbarContext();
    return <Text onPress={() => showSnackbar(text)}>{`Send ${text}`}</Text>;
  }

  test('shows the last message for three seconds', async () => {
    await show(
      <SnackbarContextProvider>
        <Sender text="first" />
        <Sender text="second" />
      </SnackbarContextProvider>,
    );
    await press(screen.getByText('Send first'));
    await pass(2000);
    await press(screen.getByText('Send second'));
    // The first message would be over by now anyway, but the second is 2500 ms old and has 500
    // left.
    await pass(2500);
    expect([sees('first'), sees('second')]).toEqual([false, true]);
    await pass(1000);
    expect(sees('second')).toBe(false);
  });

  test('hides when it is pressed, and does nothing without a provider', async () => {
    await show(
      <>
        <SnackbarContextProvider>
          <Sender text="inside" />
        </SnackbarContextProvider>
        <Sender text="outside" />
      </>,
    );
    // This sender gets the default value of the context, whose functions are empty.
    await press(screen.getByText('Send outside'));
    expect(sees('outside')).toBe(false);
    await press(screen.getByText('Send inside'));
    // Well below the three seconds, so it is the press that hides the message and not its timer.
    await pass(1000);
    await press(screen.getByText('inside'));
    await pass(100);
    expect(sees('inside')).toBe(false);
  });
});

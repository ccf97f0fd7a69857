/*
 * Shows two roots side by side, as in a shell that keeps hidden tabs mounted, and checks which of
 * them answers Android's back button. Before each test, both roots have their details page and a
 * sheet on top of it open. The tests then press "Back" and compare what is on top in "search" and
 * "chat", in this order.
 */
import { useState } from 'react';
import { DeviceEventEmitter, Text } from 'react-native';

import { act, press, screen, show, waitFor } from '#test';

import { KitModalV2 } from '../overlays/KitModalV2';
import { RootWrapper } from '../RootWrapper';
import { BasicNavigator } from './BasicNavigator';
import { Pages } from './Pages';
import { useRouter } from './useRouter';

// The real event emitter gets its events through `DeviceEventEmitter`, so the native module needs
// no more than these two methods.
jest.mock('../PlatformBridge', () => ({
  PlatformBridge: { addListener() {}, removeListeners() {} },
}));

const emit = (name: string, event?: object) =>
  act(async () => DeviceEventEmitter.emit(name, event));
const pressBack = () => emit('hardwareBackPress');
/**
 * The id has to equal the `componentId` of a root, because a provider ignores the focus of other
 * screens.
 */
const focus = (componentId: string) => emit('Focus', { componentId, focused: true });

function List({ of }: { of: string }) {
  const { push } = useRouter();
  return <Text onPress={() => push('/details')}>{`${of}: list`}</Text>;
}

function Details({ of }: { of: string }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Text onPress={() => setOpen(true)}>{`${of}: details`}</Text>
      <KitModalV2 isVisible={isOpen} onClose={() => setOpen(false)}>
        <Text>{`${of}: sheet`}</Text>
      </KitModalV2>
    </>
  );
}

const Root = ({ name }: { name: string }) => (
  <RootWrapper componentId={name}>
    <BasicNavigator>
      <Pages
        pages={{
          List: { path: '', render: () => <List of={name} /> },
          Details: { path: 'details', render: () => <Details of={name} /> },
        }}
      />
    </BasicNavigator>
  </RootWrapper>
);

/** What people see on top in each root. */
const waitForTop = (...tops: string[]) =>
  waitFor(() =>
    expect(
      ['search', 'chat'].map(root =>
        ['sheet', 'details', 'list'].find(part => screen.queryByText(`${root}: ${part}`)),
      ),
    ).toEqual(tops),
  );

beforeEach(async () => {
  await show(
    <>
      <Root name="search" />
      <Root name="chat" />
    </>,
  );
  // "chat" comes second, so its sheet is the newest one when a test starts.
  for (const root of ['search', 'chat']) {
    await press(screen.getByText(`${root}: list`));
    await press(await screen.findByText(`${root}: details`));
    await waitFor(() => screen.getByText(`${root}: sheet`));
  }
});

test('"Back" closes the sheet of the root in front, and then its page', async () => {
  // Without this event the first press would close the sheet of "chat". The focus moves the
  // handlers of "search" before it, and they keep their own order: first the sheet, then the page.
  await focus('search');
  for (const tops of [
    ['details', 'sheet'],
    ['list', 'sheet'],
  ]) {
    await pressBack();
    await waitForTop(...tops);
  }
  await focus('chat');
  for (const top of ['details', 'list']) {
    await pressBack();
    await waitForTop('list', top);
  }
});

// The handlers of both roots stay in the order in which they were added. So the sheet of "chat"
// closes first, then that of "search", and after them the pages in the same order.
test('without focus events, "Back" closes what was opened last in any root', async () => {
  for (const tops of [
    ['sheet', 'details'],
    ['details', 'details'],
    ['details', 'list'],
    ['list', 'list'],
  ]) {
    await pressBack();
    await waitForTop(...tops);
  }
});

/*
 * Mounts whole stacks of `Pages` and moves through them as people do, by pressing texts. Each page
 * shows its own text, links that go through `useRouter`, and a "leave" text that calls `back`.
 * What reaches the phone's shell is caught by two mocks: one counts requests to close the root,
 * the other records whether the first page is in front. The same tests run with and without a
 * browser, so the address is touched only where `history` exists.
 */
import { Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { hostPlatform } from '../host';
import { Pages } from './Pages';
import { useRouter } from './useRouter';

const mockDismiss = jest.fn();
const mockAtRoot = jest.fn();
// Jest moves this call above the imports, so the two mocks are read inside arrow functions, only
// once something calls them.
jest.mock('../NativeHelpers', () => ({
  dismissHostedModal: () => mockDismiss(),
  setHostedAppIsAtRoot: (isAtRoot: boolean) => mockAtRoot(isAtRoot),
}));

/** Shows a text, and links to other pages. */
function Page({ text, to = {} }: { text: string; to?: Record<string, string | object> }) {
  // A string goes to `push` as a path, an object to `open` as the parameters of the page with that
  // name.
  const { push, open, back } = useRouter();
  return (
    <>
      <Text>{text}</Text>
      {Object.entries(to).map(([name, target]) => (
        <Text
          key={name}
          onPress={() => (typeof target === 'string' ? push(target) : open(name, target))}>
          {`to ${name}`}
        </Text>
      ))}
      <Text onPress={back}>{`leave ${text}`}</Text>
    </>
  );
}

const options = { headerShown: false, animation: 'none' } as const;

const groups = {
  Search: {
    path: 'groups',
    render: () => <Page text="search" to={{ seven: '/groups/7', Group: { id: '8' } }} />,
  },
  Group: {
    path: 'groups/:id',
    // This link has the prefix and the one to group 7 has none. Both must find the same row.
    render: ({ id }: { id: string }) => (
      <Page text={`group ${id}`} to={{ nine: '/CHURCH/groups/9' }} />
    ),
  },
};

const stack = { home: 'Search', pathPrefix: 'CHURCH', options, pages: groups };

/** Presses "leave", and waits until the page has gone. */
async function leave(page: string) {
  await press(screen.getByText(`leave ${page}`));
  // Screens below the front one stay mounted, so a text disappears only when its page has left the
  // stack. The match is exact: "leave group 9" doesn't count as "group 9".
  await waitFor(() => expect(screen.queryByText(page)).toBeNull());
}

beforeEach(() => jest.clearAllMocks());
// The next stack reads the address when it mounts, so one left over could open the wrong page.
afterEach(() => globalThis.history?.replaceState(null, '', '/'));

test('opens pages by path and by name, goes back, and leaves from the first page', async () => {
  await show(<Pages {...stack} />);
  await press(screen.getByText('to seven'));
  await press(await screen.findByText('to nine'));
  await screen.findByText('group 9');
  // Going from group 7 to group 9 adds no third call, because the value stays false and the effect
  // doesn't run again.
  expect(mockAtRoot.mock.calls).toEqual([[true], [false]]);
  await leave('group 9');
  await leave('group 7');

  await press(screen.getByText('to Group'));
  await screen.findByText('group 8');
  await leave('group 8');
  expect(mockAtRoot).toHaveBeenLastCalledWith(true);
  expect(mockDismiss).not.toHaveBeenCalled();
  await press(screen.getByText('leave search'));
  expect(mockDismiss).toHaveBeenCalledTimes(1);
});

// "/" lacks the prefix and names no page. "/CHURCH/groups" names the home page, which gives way to
// a command. Only "/CHURCH/groups/5" wins over it, and only on the web.
test.each([
  ['/', 'group 3'],
  ['/CHURCH/groups', 'group 3'],
  ['/CHURCH/groups/5', hostPlatform === 'web' ? 'group 5' : 'group 3'],
])('a command opens its page first, unless the address has one: %s', async (address, page) => {
  globalThis.history?.replaceState(null, '', address);
  // Group 3 starts as the only page, without the search page below it, so leaving it closes the
  // root at once.
  await show(<Pages {...stack} first={{ name: 'Group', params: { id: '3' } }} />);
  await press(screen.getByText(`leave ${page}`));
  // below the page of an address is the first one
  expect(mockDismiss).toHaveBeenCalledTimes(page === 'group 5' ? 0 : 1);
});

test('inside another stack, the first page goes back to the outer one', async () => {
  const pages = {
    Discover: { path: '', render: () => <Page text="discover" to={{ groups: '/groups' }} /> },
    Groups: { path: 'groups', render: () => <Pages {...stack} enableLinking={false} /> },
  };
  await show(<Pages home="Discover" pages={pages} options={options} />);
  await press(screen.getByText('to groups'));
  await press(await screen.findByText('to seven'));
  await screen.findByText('group 7');
  await leave('group 7');
  // The inner stack is back on its first page, but the outer one still has Discover below, so this
  // isn't the root yet.
  expect(mockAtRoot).toHaveBeenLastCalledWith(false);
  await leave('search');
  expect(mockAtRoot).toHaveBeenLastCalledWith(true);
  expect(mockDismiss).not.toHaveBeenCalled();
});

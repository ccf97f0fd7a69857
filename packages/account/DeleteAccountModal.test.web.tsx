/*
 * Checks the order in which a deletion is announced. The sign-out is replaced by a promise that
 * the test settles by hand, so it can look at the events both while the sign-out is pending and
 * after it has failed.
 */
import { act, press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { DeleteAccountModal } from './DeleteAccountModal';

/**
 * Jest lifts its mock calls above the other code and lets their factories use outer variables only
 * if the names begin with "mock".
 */
const mockSignOut = Promise.withResolvers<void>();
const mockLogOut = jest.fn((_options: object) => mockSignOut.promise);
// The extra arrow function reads mockLogOut only when somebody logs out. The factory itself can
// run during the imports, before that constant has a value.
jest.mock('./logOut', () => ({ logOut: (options: object) => mockLogOut(options) }));

test('a website hears of a deletion only after the sign-out, also if that has failed', async () => {
  // Events of the shell and of the window go into one list, since their order among each other
  // matters here.
  const events: string[] = [];
  window.addEventListener('account-deleted', ({ type }) => events.push(type));
  const shellData = {
    ...defaultShellData,
    tokens: { guest: '', user: 'token', accessTokens: {} },
    dispatchEvent: ({ type }: { type: string }) => void events.push(type),
  };
  network.answer = () => ({ status: 204 });
  await show(
    <ShellContextProvider shellData={shellData}>
      <DeleteAccountModal
        isVisible
        onClose={() => {}}
        account={{}}
        action={{ updateUrl: 'http://localhost:4000/delete-account' }}
      />
    </ShellContextProvider>,
  );
  await press(screen.getByRole('button', { name: 'Yes, delete account' }));
  await waitFor(() => expect(mockLogOut).toHaveBeenCalledWith({ isSilent: true }));
  expect(events).toEqual(['SET_SNACKBAR_MESSAGE']);
  // Rejects instead of resolving, to show that a failed sign-out doesn't keep the website from
  // hearing of the deletion.
  await act(async () => mockSignOut.reject(new Error('offline')));
  expect(events.slice(1)).toEqual(['DEAUTHENTICATE_USER', 'account-deleted']);
});

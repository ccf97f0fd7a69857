/*
 * Shows that a changed user token closes the open modal, although that token names no app the
 * modal could accept. `Screen` keeps the token in state and hands its setter out as `signIn`, so
 * the modal stays mounted while the token changes.
 */
import { useEffect, useState } from 'react';

import { act, show } from '#test';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { AuthModal } from './AuthModal';

// Only the closing matters here, so the form is left out.
jest.mock('./screens/AuthProviderList', () => ({ AuthProviderList: () => null }));

test('closes after a sign-in, even if the token is for another app', async () => {
  let signIn = () => {};
  const onClose = jest.fn();
  function Screen() {
    const [user, setUser] = useState<string>();
    useEffect(() => {
      signIn = () => setUser('a token for another app');
    }, []);
    return (
      <ShellContextProvider
        shellData={{ ...defaultShellData, tokens: { ...defaultShellData.tokens, user } }}>
        <AuthModal isVisible onClose={onClose} />
      </ShellContextProvider>
    );
  }
  await show(<Screen />);
  expect(onClose).not.toHaveBeenCalled();
  await act(async () => signIn());
  expect(onClose).toHaveBeenCalledTimes(1);
});

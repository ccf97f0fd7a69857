/*
 * Renders the sign-in screen and the bare list without a root wrapper around them, and checks that
 * a `KitSnack` message sent from outside still appears on each.
 */
import { act, screen, showAlone } from '#test';
import '#test/fakeNetwork';

import { KitSnack } from '~/kit/KitComponents';

import { AuthScreen } from './AuthScreen';
import { AuthProviderList } from './screens/AuthProviderList';

test.each([
  ['screen', AuthScreen],
  ['list', AuthProviderList],
])('without a root wrapper, the sign-in %s shows its own messages', async (name, SignIn) => {
  await showAlone(<SignIn appKey="GRACE" />);
  await act(async () => void KitSnack.show(`The ${name} failed`));
  screen.getByText(`The ${name} failed`);
});

import { act, screen, showAlone } from '#test';
import '#test/fakeNetwork';

import { KitSnack } from '~/kit/KitComponents';

import { AuthScreen } from './AuthScreen';
import { AuthProviderList } from './screens/AuthProviderList';

test.each([
  ['on a page of its own', AuthScreen],
  ['in a page of theirs', AuthProviderList],
])('projects of others that show the sign-in see its messages: %s', async (where, SignIn) => {
  await showAlone(<SignIn appKey="GRACE" />);
  await act(async () => void KitSnack.show(`It failed ${where}`));
  screen.getByText(`It failed ${where}`);
});

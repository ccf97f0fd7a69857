import { Pressable, Text } from 'react-native';

import { press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';

import { AuthService } from '~/auth/AuthService';
import { SourceContextProvider } from '~/auth/SourceContext';
import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { useShellContext } from '~/kit/ShellContext';

import { ApplicationContextProvider } from './ApplicationContext';

const answers: Record<string, unknown> = {
  '/accounts/': { id: 'GRACE', org_key: 'grace' },
  '/tokens/': { access_token: 'guest', expires_in: 3600 },
};

function Screen() {
  const { dispatchEvent } = useShellContext();
  return (
    <>
      <Pressable onPress={() => dispatchEvent({ type: 'REFRESH_TOKEN' })}>
        <Text>Renew</Text>
      </Pressable>
      <Pressable onPress={() => dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: 'Saved' })}>
        <Text>Say</Text>
      </Pressable>
    </>
  );
}

test('what a screen asks of the app as a whole is done', async () => {
  network.answer = ({ url }) => ({
    body: answers[Object.keys(answers).find(part => url.includes(part)) ?? ''] ?? {},
  });
  await show(
    <SourceContextProvider source="messaging">
      <ApplicationContextProvider appKey="GRACE">
        <Screen />
      </ApplicationContextProvider>
    </SourceContextProvider>,
  );
  await press(await screen.findByText('Say'));
  await screen.findByText('Saved');

  const renew = jest.spyOn(AuthService, 'refreshAccessTokens').mockResolvedValue();
  await press(screen.getByText('Renew'));
  expect(renew).toHaveBeenCalledWith('GRACE', [main], 'messaging');
});

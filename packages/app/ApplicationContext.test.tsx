/*
 * Shows the whole provider over a fake network, so the app, the tokens and the shell load as they
 * do in a root. One test has a small screen dispatch events through the shell context and looks at
 * their effects. The other lets the request for the app fail and checks what is shown instead of
 * the screens.
 */
import { Pressable, Text } from 'react-native';

import { press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';

import { AuthService } from '~/auth/AuthService';
import { SourceContextProvider } from '~/auth/SourceContext';
import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { hostPlatform } from '~/kit/host';
import { useShellContext } from '~/kit/ShellContext';

import { ApplicationContextProvider } from './ApplicationContext';

/**
 * Parts of URLs with the bodies they get; the first part found in the URL counts, and other
 * requests get an empty object. The app needs its `org_key`, because without one, and not being a
 * container, it would end in a start failure.
 */
const responses: Record<string, unknown> = {
  '/accounts/': { id: 'GRACE', org_key: 'grace' },
  '/tokens/': { access_token: 'guest', expires_in: 3600 },
};

function Screen() {
  const { dispatchEvent } = useShellContext();
  return (
    <>
      <Pressable onPress={() => dispatchEvent({ type: 'REFRESH_TOKEN' })}>
        <Text>Refresh tokens</Text>
      </Pressable>
      <Pressable onPress={() => dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: 'Saved' })}>
        <Text>Show message</Text>
      </Pressable>
    </>
  );
}

test('handles the events that screens dispatch', async () => {
  network.answer = ({ url }) => ({
    body: responses[Object.keys(responses).find(part => url.includes(part)) ?? ''] ?? {},
  });
  await show(
    <SourceContextProvider source="messaging">
      <ApplicationContextProvider appKey="GRACE">
        <Screen />
      </ApplicationContextProvider>
    </SourceContextProvider>,
  );
  await press(await screen.findByText('Show message'));
  await screen.findByText('Saved');

  // Replaced only after the screen is there, so that the start runs the real code and the press
  // sends no request.
  const refresh = jest.spyOn(AuthService, 'refreshAccessTokens').mockResolvedValue();
  await press(screen.getByText('Refresh tokens'));
  // "messaging" comes from the provider around the root and not from the event, which names no
  // source.
  expect(refresh).toHaveBeenCalledWith('GRACE', [main], 'messaging');
});

test('browsers say that a page is unknown if its church is, and phones offer to try again', async () => {
  // Only the request for the app gets a 404. Browsers turn that into the page for unknown
  // addresses, while phones treat it like any other failed load.
  network.answer = ({ url }) => ({ status: url.includes('/accounts/') ? 404 : 200, body: {} });
  await show(<ApplicationContextProvider appKey="NOWHERE" />);
  await screen.findByText(hostPlatform === 'web' ? 'Page not found' : 'Retry');
});

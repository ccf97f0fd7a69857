/*
 * Renders small probe components inside the real providers and reads the text they print, so each
 * test sees the context values as a screen would. The probes cover the access tokens that the web
 * provider derives and the colour scheme that the theme wrapper picks. Only the last test calls
 * `getTheme` directly.
 */
import { Appearance, Text } from 'react-native';

import { screen, show, waitFor } from '#test';

import { QUENTERRA_AUTH_PROVIDER_ID } from './authProviders';
import { getAppTheme } from './NativeHelpers';
import { useShellContext, WebShellAppProvider } from './ShellContext';
import { defaultShellData } from './ShellData';
import { getTheme, ThemeContextWrapper, useThemeContext } from './ThemeContext';

// Rejects unless a test queues an answer, so `getTheme` ends in its `catch` and gives light.
jest.mock('./NativeHelpers', () => ({ getAppTheme: jest.fn().mockRejectedValue(0) }));

const Tokens = () => <Text>{JSON.stringify(useShellContext().tokens.accessTokens)}</Text>;

const withTokens = (accessTokens: Record<string, string>) => ({
  ...defaultShellData,
  tokens: { ...defaultShellData.tokens, user: 'abc', accessTokens },
});

// Without shell data the defaults apply, and their empty `user` adds no token. In the last row the
// existing entry wins, and `abc` is not added.
test.each([
  [undefined, {}],
  [withTokens({}), { [QUENTERRA_AUTH_PROVIDER_ID]: 'abc' }],
  [withTokens({ other: 'xyz' }), { other: 'xyz' }],
])(
  "uses a web page's user token as the access token of the platform's own provider",
  async (shellData, expected) => {
    await show(
      <WebShellAppProvider rootProps={{ shellData }}>
        <Tokens />
      </WebShellAppProvider>,
    );
    expect(screen.getByText(JSON.stringify(expected))).toBeTruthy();
  },
);

function Colors() {
  const { colorForScheme } = useThemeContext();
  // Neither entry has a `light` colour, so light gives `a,c` through `default`. Dark gives `b,c`,
  // because an empty string also falls back to `default`.
  const entries = [
    { default: 'a', dark: 'b' },
    { default: 'c', dark: '' },
  ];
  return <Text>{entries.map(colorForScheme).join()}</Text>;
}

test("uses the root's own theme, or else the colour scheme of the app", async () => {
  const dark = { ...defaultShellData.app.branding, colorScheme: 'dark' as const };
  const inDarkApp = { ...defaultShellData, app: { ...defaultShellData.app, branding: dark } };
  await show(
    <WebShellAppProvider rootProps={{ shellData: inDarkApp }}>
      <ThemeContextWrapper>
        <Colors />
      </ThemeContextWrapper>
      <ThemeContextWrapper theme="light">
        <Colors />
      </ThemeContextWrapper>
    </WebShellAppProvider>,
  );
  expect(screen.getByText('b,c')).toBeTruthy();
  expect(screen.getByText('a,c')).toBeTruthy();
});

test('a web page without a colour scheme is light', async () => {
  // The type requires a scheme, hence the cast. With none, the wrapper renders nothing until
  // `getTheme` resolves, so the assertion has to wait.
  const branding = { ...defaultShellData.app.branding, colorScheme: undefined as any };
  const shellData = { ...defaultShellData, app: { ...defaultShellData.app, branding } };
  await show(
    <WebShellAppProvider rootProps={{ shellData }}>
      <ThemeContextWrapper>
        <Colors />
      </ThemeContextWrapper>
    </WebShellAppProvider>,
  );
  await waitFor(() => expect(screen.getByText('a,c')).toBeTruthy());
});

test('getTheme follows the device when the shell answers "system"', async () => {
  jest.spyOn(Appearance, 'getColorScheme').mockReturnValue('dark');
  // The answers are used in call order: `system` defers to the mocked device and gives dark, while
  // `light` is returned as it is.
  jest.mocked(getAppTheme).mockResolvedValueOnce('system').mockResolvedValueOnce('light');
  expect([await getTheme(), await getTheme()]).toEqual(['dark', 'light']);
});

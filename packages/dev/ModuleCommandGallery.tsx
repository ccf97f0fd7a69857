/*
 * Lists the sample commands as buttons; a press first prepares the tokens that the sample asks
 * for, then starts its root in place of the gallery. The tokens live in `AuthService`, outside
 * this component, so they outlast the gallery and stay as they are for samples that ask for none.
 */
import { type RootTag, ScrollView, StatusBar, StyleSheet, useColorScheme } from 'react-native';

import { AuthService } from '~/auth/AuthService';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { KitButton } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { KitSpacing } from '~/kit/tokens';

import { getCommandSamples } from './commandSamples';
import { startRoot } from './startRoot';

interface ModuleCommandGalleryProps {
  accessToken?: string;
  rootTag: RootTag;
}

/**
 * Sets both tokens before it notifies, so that listeners read the new pair. Leaving out the
 * refresh token clears the earlier one, and nothing is then sent to the native side.
 */
function setTokens(accessToken?: string, refreshToken?: string) {
  AuthService.setAccessToken(QUENTERRA_AUTH_PROVIDER_ID, accessToken);
  AuthService.refreshToken = refreshToken;
  if (refreshToken) AuthService.sendRefreshTokenToNative();
  AuthService.notifyAuthorizationChanged();
}

/** Starts roots with sample commands, to try them without the native shell. */
export function ModuleCommandGallery({ accessToken, rootTag }: ModuleCommandGalleryProps) {
  // Every scheme but "light", including an unknown one, gets light text in the status bar.
  const isLight = useColorScheme() === 'light';
  return (
    <KitSafeAreaView style={styles.screen}>
      <StatusBar barStyle={isLight ? 'default' : 'light-content'} />
      <ScrollView contentContainerStyle={styles.list}>
        {getCommandSamples(accessToken).map(({ tokens, ...sample }) => (
          <KitButton
            key={sample.title}
            secondary
            title={sample.title}
            onPress={() => {
              // `AuthService` gets the bare token: "Bearer abc" becomes "abc". Without an access
              // token, this clears the stored one.
              if (tokens === 'given') setTokens(accessToken?.replace('Bearer ', ''));
              // Uses a text that is no real token for both, so the started root meets a login that
              // can't be renewed.
              if (tokens === 'expired') setTokens('expired', 'expired');
              // `tokens` was taken out of the sample above, so it isn't passed on to the root.
              startRoot(sample, rootTag);
            }}
          />
        ))}
      </ScrollView>
    </KitSafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { padding: KitSpacing.l, gap: KitSpacing.s },
});

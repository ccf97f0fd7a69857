/*
 * Shows who is signed in to an app and lets one switch between apps. The chosen key goes to the
 * application context, and the user section reads the app and the user back from the shell
 * context. Signing in and out set no state here, so the section changes only when that context
 * does.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import { AuthService } from '~/auth/AuthService';
import { KitAvatar } from '~/kit/avatars/KitAvatar';
import { KitButton } from '~/kit/buttons/KitButton';
import { useShellContext } from '~/kit/ShellContext';
import { KitText } from '~/kit/text/KitText';
import { KitSpacing } from '~/kit/tokens';

import { launchProps } from '../../shell/native/app';
import { Specimen } from '../Specimen';

const appKeys = ['CHURCH', 'NETWORK', 'NORTH1', 'SOUTH1', 'HARBOR', 'ORCHARD', 'MEADOW'];

/** The signed-in user as any screen sees it, with buttons to sign in and out. */
export default function SignInPage(props: { appKey?: string }) {
  // The prop only chooses the first app; a later change of it has no effect. Without it, the page
  // starts with CHURCH.
  const [appKey, setAppKey] = useState(props.appKey ?? appKeys[0]);
  return (
    <ApplicationContextProvider {...launchProps()} appKey={appKey}>
      <User />
      <Specimen title="Go to another app">
        <View style={styles.row}>
          {appKeys.map(key => (
            <KitButton key={key} small title={key} onPress={() => setAppKey(key)} />
          ))}
        </View>
      </Specimen>
    </ApplicationContextProvider>
  );
}

/**
 * Signing in is requested by an event to the shell, while signing out calls the service directly.
 * Both branches give their text the role "status", so it can be found the same way in either
 * state.
 */
function User() {
  const { app, user, dispatchEvent } = useShellContext();
  return (
    <Specimen title={app.title}>
      {user ? (
        <>
          <KitAvatar size={64} imageUrl={user.profile.photoUrl} />
          <KitText role="status">{user.profile.fullName}</KitText>
          <KitButton small title="Sign out" onPress={() => AuthService.logout()} />
        </>
      ) : (
        <>
          <KitText role="status">Nobody is signed in</KitText>
          <KitButton
            small
            title="Sign in"
            onPress={() => dispatchEvent({ type: 'AUTHENTICATE_USER', openInNewTab: true })}
          />
        </>
      )}
    </Specimen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.s },
});

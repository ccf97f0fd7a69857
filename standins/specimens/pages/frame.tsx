/*
 * Prints the title, user and token state that a screen reads from the shell context, and offers
 * buttons that dispatch the sign-in and token renewal events.
 */
import { ApplicationContextProvider } from '~/app/ApplicationContext';
import { KitButton } from '~/kit/buttons/KitButton';
import { useShellContext } from '~/kit/ShellContext';
import { KitText } from '~/kit/text/KitText';

import { Specimen } from '../Specimen';

/**
 * A component of its own because `useShellContext` reads from the providers above it, so it has to
 * be rendered inside the one that `FramePage` creates. User and token are tested separately, as
 * one may be present without the other.
 */
function ShellDataView() {
  const { app, user, tokens, dispatchEvent } = useShellContext();
  return (
    <Specimen title={app.title}>
      <KitText>{user ? `Signed in as ${user.profile.fullName}` : 'Nobody is signed in'}</KitText>
      <KitText>{tokens.user ? 'There is a token' : 'There is no token'}</KitText>
      <KitButton title="Sign in" onPress={() => dispatchEvent({ type: 'AUTHENTICATE_USER' })} />
      <KitButton title="Renew token" onPress={() => dispatchEvent({ type: 'REFRESH_TOKEN' })} />
    </Specimen>
  );
}

/** The data that `ApplicationContextProvider` gives to the screens of a root. */
export default function FramePage({ appKey = 'CHURCH' }: { appKey?: string }) {
  return (
    <ApplicationContextProvider appKey={appKey}>
      <ShellDataView />
    </ApplicationContextProvider>
  );
}

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import { KitButton } from '~/kit/buttons/KitButton';
import { useShellContext } from '~/kit/ShellContext';
import { KitText } from '~/kit/text/KitText';

import { Specimen } from '../Specimen';

function WhoIsHere() {
  const { app, user, tokens, dispatchEvent } = useShellContext();
  return (
    <Specimen title={app.title}>
      <KitText>{user ? `Signed in as ${user.profile.fullName}` : 'Nobody is signed in'}</KitText>
      <KitText>{tokens.user ? 'There is a token' : 'There is no token'}</KitText>
      <KitButton title="Sign in" onPress={() => dispatchEvent({ type: 'AUTHENTICATE_USER' })} />
      <KitButton title="Renew" onPress={() => dispatchEvent({ type: 'REFRESH_TOKEN' })} />
    </Specimen>
  );
}

/** The frame around the screens of a root, with what they are told. */
export default function FramePage({ appKey = 'CHURCH' }: { appKey?: string }) {
  return (
    <ApplicationContextProvider appKey={appKey}>
      <WhoIsHere />
    </ApplicationContextProvider>
  );
}

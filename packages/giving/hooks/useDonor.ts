import { holderOf } from '~/auth/tokenValidation';
import { useShellContext } from '~/kit/ShellContext';

/** Whether somebody is signed in, and who. The result stays the same when the token is renewed. */
export function useDonor() {
  const { tokens, user } = useShellContext();
  const isSignedIn = Boolean(tokens.user);
  return {
    isSignedIn,
    /** Differs for each person. Undefined for a guest. */
    person: isSignedIn ? (tokens.person ?? user?.id ?? '') : undefined,
    /** If the user's record could not be loaded, the token can still contain the id. */
    userId: isSignedIn ? user?.id || holderOf(tokens.user) : undefined,
  };
}

import { useShellContext } from '~/kit/ShellContext';

/** Whether somebody is signed in, and who. A renewed token changes none of this. */
export function useDonor() {
  const { tokens, user } = useShellContext();
  const isSignedIn = Boolean(tokens.user);
  return {
    isSignedIn,
    /** Differs for each person. Undefined for a guest. */
    person: isSignedIn ? (tokens.person ?? user?.id ?? '') : undefined,
  };
}

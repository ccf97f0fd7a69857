import debug from 'debug';

import { useBlockPageContext } from '~/blocks/page/BlockPageContext';
import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { hostPlatform } from '~/kit/host';
import { useShellContext } from '~/kit/ShellContext';
import { wait } from '~/kit/utilities/wait';

import { logOut } from './logOut';

const log = debug('umo:account:useLeave');

/** On phones the page needs this time to close. Without a user it would ask for a sign-in. */
const closingMs = 500;

/**
 * Returns a function that closes the page and signs the user out. It resolves when the sign-out has
 * ended, also if that failed, or if the page was closed before.
 */
export function useLeave() {
  const { onDismiss } = useBlockPageContext();
  const { dispatchEvent } = useShellContext();
  const isOpen = useIsOpen();
  const tellShell = () => dispatchEvent({ type: 'DEAUTHENTICATE_USER' });
  return async ({ isDeleted = false } = {}) => {
    if (isOpen()) onDismiss?.(); // otherwise it would close another page
    if (!isDeleted) tellShell();
    // whoever closes the browser now must be signed out
    if (hostPlatform !== 'web') await wait(closingMs);
    await logOut({ isSilent: isDeleted }).catch(log);
    // some websites reload the page then, which would leave the data of a deleted account there
    if (isDeleted) tellShell();
  };
}

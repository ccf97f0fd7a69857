import chatStore from '~/chatCore/store/chatStore';
import { logout } from '~/chatCore/store/session';

/** Signs the user out, as the shell asks for it: without a message. */
export const signOutSilently = () => chatStore.dispatch(logout(true));

import chatStore from './store/chatStore';
import { logout } from './store/session';

/** Signs the user out, as the shell asks for it: without a message. */
export const signOutSilently = () => chatStore.dispatch(logout(true));

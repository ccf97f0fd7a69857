import { WindowSizeMin } from '~/kit/sizes/SizeClass';

export const AUTH_PROVIDERS_LIST_SCREEN = 'auth_providers_list_screen';
export const VERIFY_CODE_SCREEN = 'verify_code_screen';
export const AUTH_STACK = 'auth_stack';

/** The module command that sets a token. */
export const COMMAND_SET_TOKEN = 'set_token';

export const MIN_MODAL_HEIGHT = 200;

/** The size of the popup with a provider's sign-in page. */
export const POPUP_WIDTH = WindowSizeMin.Medium;
export const POPUP_HEIGHT = WindowSizeMin.Medium;

import { hostPlatform } from '~/kit/host';
import { dismissHostedModal } from '~/kit/NativeHelpers';

import { updateUnread } from './sdk/messageFunctions';

/** False on an ordinary web page, which no shell can close. */
export const canDismissChat = hostPlatform !== 'web' || 'ReactNativeWebView' in globalThis;

/** Closes the chat, and updates the number of unread messages in the shell. */
export function dismissChat() {
  dismissHostedModal();
  void updateUnread();
}

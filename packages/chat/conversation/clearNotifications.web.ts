/*
 * Clears a conversation's notifications if the host is Android; otherwise does nothing.
 */
import { hostPlatform } from '~/kit/host';
import { clearNotification } from '~/kit/NativeHelpers';

export async function clearNotifications(channelUrl: string) {
  if (hostPlatform === 'android') clearNotification(channelUrl);
}

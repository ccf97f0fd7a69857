/*
 * Hands the conversation's url to the native helper on Android hosts only.
 */
import { hostPlatform } from '~/kit/host';
import { clearNotification } from '~/kit/NativeHelpers';

export async function clearNotificationsForChannel(channelUrl: string) {
  if (hostPlatform === 'android') clearNotification(channelUrl);
}

/*
 * Leaves the work to the native helper on Android. Elsewhere it goes through the notifications on
 * display and dismisses those whose thread is the conversation's url.
 */
import { dismissNotificationAsync, getPresentedNotificationsAsync } from 'expo-notifications';

import { hostPlatform } from '~/kit/host';
import { clearNotification } from '~/kit/NativeHelpers';

/** Removes the notifications of a conversation that the device still shows. */
export async function clearNotificationsForChannel(channelUrl: string) {
  if (hostPlatform === 'android') return clearNotification(channelUrl);
  // If the list can't be read, it counts as empty. A dismissal that fails is passed over too, so
  // the others still go ahead.
  const shown = await getPresentedNotificationsAsync().catch(() => []);
  for (const { identifier, content } of shown.map(({ request }) => request))
    if ('threadIdentifier' in content && content.threadIdentifier === channelUrl)
      await dismissNotificationAsync(identifier).catch(() => {});
}

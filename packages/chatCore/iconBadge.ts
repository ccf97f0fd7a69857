import { Platform } from 'react-native';

/** Shows a number on the app's icon on iOS. Android counts the notifications itself. */
export async function setIconBadge(count: number) {
  if (Platform.OS !== 'ios') return;
  // importing it at the start would register the device for push notifications
  const { setBadgeCountAsync } = await import('expo-notifications');
  await setBadgeCountAsync(count);
}

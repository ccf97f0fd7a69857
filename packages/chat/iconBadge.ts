import { setBadgeCountAsync } from 'expo-notifications';
import { Platform } from 'react-native';

/** Shows a number on the app's icon on iOS. Android counts the notifications itself. */
export async function setIconBadge(count: number) {
  if (Platform.OS === 'ios') await setBadgeCountAsync(count);
}

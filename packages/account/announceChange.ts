import { UserInfoService } from '~/auth/UserInfoService';
import { invalidate } from '~/kit/loading/invalidate';
import { notifyAppUserSettingsUpdated } from '~/kit/NativeHelpers';
import { PlatformBridge } from '~/kit/PlatformBridge';

/**
 * Call this after each change of the account. All open screens load the user and their pages again. On
 * phones the shell tells them, and its own bars.
 */
export function announceChange() {
  notifyAppUserSettingsUpdated();
  if (PlatformBridge) return;
  UserInfoService.refreshShown();
  invalidate('page');
}

/*
 * Mirrors three answers of the shell in state and offers one action that fits them. They are read
 * on mount, on the shell's event and on return, because staff may change the permission outside
 * the app.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { addNativeListener } from '~/kit/nativeEvents';
import {
  getPermissionDeterminedForPushNotifications,
  getPermissionEnabledForPushNotifications,
  getRegisteredForPushNotifications,
  openSystemPushNotificationSettings,
  registerForPushNotifications,
} from '~/kit/NativeHelpers';

/** Labels need push notifications: the service tells the shell with them what to print. */
export function usePushNotificationSettings() {
  const [isRegistered, setRegistered] = useState(false);
  const [isDetermined, setDetermined] = useState(false);
  const [isPermitted, setPermitted] = useState(false);

  function read() {
    // a value that can't be read stays as it was
    getRegisteredForPushNotifications().then(setRegistered, () => {});
    getPermissionDeterminedForPushNotifications().then(setDetermined, () => {});
    getPermissionEnabledForPushNotifications().then(setPermitted, () => {});
  }
  // Lets the effect subscribe once and still call the latest `read`.
  const readAgain = useEffectEvent(read);
  useEffect(() => {
    readAgain();
    return addNativeListener('RegistrationForNotificationsUpdated', () => readAgain());
  }, []);
  useOnReturn(read);

  return {
    isPushNotificationsEnabled: isRegistered && isPermitted,
    enablePushNotifications() {
      // Registering comes first, while the permission is undecided or the registration is missing.
      // Registered, determined but not permitted leads to the system's settings; if all three
      // hold, nothing happens.
      if (!isRegistered || !isDetermined) registerForPushNotifications();
      else if (!isPermitted) openSystemPushNotificationSettings();
    },
  };
}

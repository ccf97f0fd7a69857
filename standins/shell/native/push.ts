/*
 * Simulates a phone's notification permission and tracks which app keys have registered for push.
 * The permission is undefined until the user answers, then true or false. One answer covers all
 * app keys, while registration is kept per key, so `isRegistered` needs both.
 */
import { app } from './app';
import { emit } from './events';
import { ask } from './question';

/** Push notifications: the user's permission, and the apps that have registered. */

/** Each browser tab is a phone of its own. */
export const pushToken = (sessionStorage.pushToken ??= `push-${crypto.randomUUID()}`) as string;

/** Journeys begin on a phone whose user has already refused. */
let isAllowed: boolean | undefined = localStorage.pushPermission === 'denied' ? false : undefined;
const registered = new Set<string>();

export const isPermissionDetermined = () => isAllowed !== undefined;
export const isPermissionEnabled = () => isAllowed === true;
export const isRegistered = () => isPermissionEnabled() && registered.has(app.activeKey);

export async function register() {
  // `??=` shows the dialog only while the permission is undefined; after a refusal it stays false,
  // nothing is added, and the event still goes out.
  isAllowed ??= await ask({
    title: 'Allow notifications?',
    text: 'They may include alerts, sounds and icon badges.',
    yes: 'Allow',
    no: 'Don’t Allow',
  });
  if (isAllowed) registered.add(app.activeKey);
  emit('RegistrationForNotificationsUpdated');
}

export async function registerWithSoftPrompt() {
  const isWanted = await ask({
    title: 'Stay in touch',
    text: 'Hear about events, messages and new sermons.',
    yes: 'Continue',
    no: 'Not now',
  });
  // "Not now" leaves the permission undefined, so `promptIfNeeded` will ask again.
  if (isWanted) await register();
}

export async function promptIfNeeded() {
  if (!isPermissionDetermined()) await registerWithSoftPrompt();
}

export function unregister(appKey: string) {
  registered.delete(appKey);
  emit('RegistrationForNotificationsUpdated');
}

export async function openSystemSettings() {
  // Overwrites any earlier answer but keeps `registered`, so switching off and on again restores
  // the registrations.
  isAllowed = await ask({
    title: 'Settings › Notifications',
    text: 'Notifications from this app',
    yes: 'On',
    no: 'Off',
  });
  emit('RegistrationForNotificationsUpdated');
}

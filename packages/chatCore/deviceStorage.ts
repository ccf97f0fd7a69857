import debug from 'debug';
import diff from 'semver/functions/diff';

import { version } from '~/kit/appVersion';
import { readItem, removeItem, writeItem } from '~/kit/storage/plainStore';
import type { StoredKey } from '~/kit/storage/storedKeys';

const log = debug('umo:chat:utilities:mobileStorage');

/** What the chat stores on the device, as JSON. These functions reject when the device fails. */

async function read<Value>(key: StoredKey): Promise<Value | undefined> {
  const text = await readItem(key);
  if (text === null) {
    log('Nothing is stored under', key);
    return undefined;
  }
  return JSON.parse(text);
}

const saver =
  <Value>(key: StoredKey) =>
  (value: Value) =>
    writeItem(key, JSON.stringify(value));

export const saveAppIdToDevice = saver<string>('@appId');
export const saveUserIdToDevice = saver<string>('@userId');
export const saveEndUserIdToDevice = saver<string | undefined>('@endUserId');
export const saveIntroPresentedToDevice = saver<boolean>('@introPresented');
export const saveKeldVersion = () => saver<string>('@keldVersion')(version);

/** The user's id at the chat service. */
export const retrieveUserIdFromDevice = () => read<string>('@userId');
/** The user's id at the platform. */
export const retrieveEndUserIdFromDevice = () => read<string>('@endUserId');

export const removeAppIdFromDevice = () => removeItem('@appId');
export const removeUserIdFromDevice = () => removeItem('@userId');
export const removeEndUserIdFromDevice = () => removeItem('@endUserId');

/** Removes the ids of the chat's user. Never rejects. */
export async function removeStoredIds() {
  for (const remove of [removeAppIdFromDevice, removeUserIdFromDevice, removeEndUserIdFromDevice])
    await remove().catch(error => log('Failed to remove an id', error));
}

/** Whether the user has not seen the news of this version yet. A patch has no news. */
export async function isNewKeldVersion() {
  const seen = await read<string>('@keldVersion');
  return !seen || ['major', 'minor'].includes(diff(seen, version) ?? '');
}

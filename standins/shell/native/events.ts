import { DeviceEventEmitter } from 'react-native';

import type { NativeEvents } from '~/kit/PlatformBridge';

/** Listens to an event that the shell sends to the app. */
export const listen = <Name extends keyof NativeEvents>(
  name: Name,
  listener: (payload: NativeEvents[Name]) => void,
) => DeviceEventEmitter.addListener(name, listener);

/** Sends an event to the app, like the native shell. */
export function emit<Name extends keyof NativeEvents>(name: Name, payload?: NativeEvents[Name]) {
  DeviceEventEmitter.emit(name, payload);
}

import { DeviceEventEmitter } from 'react-native';

import type { NativeEvents } from '~/kit/PlatformBridge';

/** Hears what the app hears. */
export const listen = <Name extends keyof NativeEvents>(
  name: Name,
  listener: (payload: NativeEvents[Name]) => void,
) => DeviceEventEmitter.addListener(name, listener);

/** Tells every listener in the app, as the native shell does. */
export function emit<Name extends keyof NativeEvents>(name: Name, payload?: NativeEvents[Name]) {
  DeviceEventEmitter.emit(name, payload);
}

import { DeviceEventEmitter } from 'react-native';

import type { NativeEvents } from '~/kit/PlatformBridge';

/** Tells every listener in the app, as the native shell does. */
export function emit<Name extends keyof NativeEvents>(name: Name, payload?: NativeEvents[Name]) {
  DeviceEventEmitter.emit(name, payload);
}

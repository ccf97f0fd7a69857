import { NativeEventEmitter } from 'react-native';

import { type NativeEvents, PlatformBridge } from './PlatformBridge';

type NativeModule = ConstructorParameters<typeof NativeEventEmitter>[0];

const emitter = PlatformBridge && new NativeEventEmitter(PlatformBridge as unknown as NativeModule);

/** Listens to an event of the shell, if there is one. Returns a function that stops it. */
export function addNativeListener<Name extends keyof NativeEvents>(
  name: Name,
  listener: (payload: NativeEvents[Name]) => void,
) {
  const subscription = emitter?.addListener(name, listener as (payload: unknown) => void);
  return () => subscription?.remove();
}

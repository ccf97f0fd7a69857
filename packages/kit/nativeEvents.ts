import { NativeEventEmitter } from 'react-native';

import { type NativeEvents, PlatformBridge } from './PlatformBridge';

type NativeModule = ConstructorParameters<typeof NativeEventEmitter>[0];

/** Creates a function like `addNativeListener` for the events of another native module. */
export function createNativeListener<Events extends object>(module: object | undefined) {
  const emitter = module && new NativeEventEmitter(module as NativeModule);
  return <Name extends keyof Events & string>(
    name: Name,
    listener: (payload: Events[Name]) => void,
  ) => {
    const subscription = emitter?.addListener(name, listener as (payload: unknown) => void);
    return () => subscription?.remove();
  };
}

/** Listens to an event of the shell, if there is one. Returns a function that stops it. */
export const addNativeListener = createNativeListener<NativeEvents>(PlatformBridge);

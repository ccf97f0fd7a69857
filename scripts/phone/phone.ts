import { readFileSync } from 'node:fs';
import vm from 'node:vm';

import { createEngine, findLacking } from './engine.ts';
import { type Done, createExpo, createIdle, createNativeModules, withIdleRest } from './native.ts';
import { createViews } from './views.ts';

interface Options {
  /** The port of the stand-in services. */
  standinsPort?: number;
  /** Sends the requests of the phone. */
  request?: (url: string, init: RequestInit) => Promise<Response>;
  /** Further native modules. */
  modules?: Record<string, object>;
}

export type Phone = ReturnType<typeof startPhone>;
export type Root = ReturnType<Phone['start']>;

/** Starts an app from its script, with only what phones have. */
export function startPhone(
  script: string,
  { standinsPort, request = fetch, modules = {} }: Options = {},
) {
  const { renderer, getText, press } = createViews();
  const callable: Record<string, () => any> = {};
  /** What reached the error handler, and logged errors that only phones have. */
  const errors: unknown[] = [];
  process.prependListener('unhandledRejection', error => errors.push(error));
  const log = (...parts: unknown[]) => void errors.push(...parts.filter(findLacking));

  // a screen may count the seconds for ever, so no timer keeps Node alive
  const setTimer = (run: Done, ms = 0, ...args: unknown[]) => setTimeout(run, ms, ...args).unref();
  const engine = createEngine();
  Object.assign(engine, {
    standinsPort,
    // what Hermes and React Native's native side provide
    console: { debug: log, error: log, info: log, log, warn: log },
    atob,
    btoa,
    clearInterval,
    clearTimeout,
    TextDecoder,
    TextEncoder,
    setTimeout: setTimer,
    setInterval: (run: Done, ms = 0, ...args: unknown[]) => setInterval(run, ms, ...args).unref(),
    requestAnimationFrame: (draw: (time: number) => void) =>
      setTimer(() => draw(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    nativeFabricUIManager: withIdleRest(renderer),
    nativeModuleProxy: createNativeModules(modules),
    __nativeComponentRegistry__hasComponent: () => true,
    RN$Bridgeless: true,
    RN$LegacyInterop_UIManager_getConstants: () => ({
      KeldActivityIndicator: {},
      RNGoogleCastButton: {},
    }),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$registerCallableModule: (name: string, get: () => any) => (callable[name] = get),
    RN$handleException: (error: unknown) => errors.push(error),
    // what native libraries provide
    expo: createExpo(request),
    __workletsModuleProxy: createIdle(),
    __reanimatedModuleProxy: createIdle(),
  });

  const code = readFileSync(script, 'utf8');
  new vm.Script(code, { filename: script }).runInContext(engine);
  const registry = callable.AppRegistry();
  let lastRoot = 1;

  return {
    throwError() {
      if (errors.length) throw errors[0];
    },
    /** The names of all roots, and of some that React Native adds. */
    roots: registry.getAppKeys() as string[],
    /** The exports of all modules. Loads those that nothing has needed yet. */
    loadModules() {
      void engine.structuredClone; // its module loads only in this way
      return Array.from(code.match(/^__d\(/gm)!, (_, id) => engine.__r(id)); // the bundler counts them
    },
    /** Sends an event of a native module. */
    emit: (name: string, event: object) => callable.RCTDeviceEventEmitter().emit(name, event),
    /** Starts a root, as the shell does. */
    start(name: string, initialProps: object) {
      const rootTag = (lastRoot += 10); // React Native refuses other numbers
      registry.runApplication(name, { rootTag, initialProps });
      return {
        name,
        getText: () => getText(rootTag),
        press: (index: number) => press(rootTag, index),
        stop: () => engine.RN$stopSurface(rootTag),
      };
    },
  };
}

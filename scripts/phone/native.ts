/**
 * The native modules of a phone. Those that screens need to show their content are simulated. All others
 * do nothing: if a new screen needs an answer of one, add it here.
 */

/** Stands for any native module, class or function. It has no effect. */
export const createIdle = (isAnswer = false): any =>
  new Proxy(function () {}, {
    // If each idle value had an idle `then`, awaiting one would never end, because nothing would
    // call back. So only the result of a call has a `then`, and it resolves with undefined.
    get(_, key) {
      if (key === 'then')
        return isAnswer ? (done: Done) => Promise.resolve().then(done) : undefined;
      // Lets an idle value take part in arithmetic as 0, so that adding 1 gives 1.
      if (key === Symbol.toPrimitive) return () => 0;
      return typeof key === 'symbol' ? undefined : createIdle();
    },
    apply: () => createIdle(true),
    // `type` is the class that `new` was used on, so an instance of a subclass keeps the methods
    // of that subclass.
    construct: (_, __, type) => Object.create(type.prototype),
  });

/**
 * Members that `module` has, inherited ones included, win even if their value is undefined. Any
 * other name gives an idle value.
 */
export const withIdleRest = (module: object): any =>
  new Proxy(module, {
    get: (_, name) => (name in module ? Reflect.get(module, name) : createIdle()),
  });

export type Done = (...results: unknown[]) => void;

const size = { width: 390, height: 844, scale: 3, fontScale: 1 };
const sizes = { window: size, screen: size };

/**
 * Found by the name of the module. One without an entry here answers `getConstants` with an empty
 * object.
 */
const constants: Record<string, object> = {
  AppState: { initialAppState: 'active' },
  DeviceInfo: {
    Dimensions: { ...sizes, windowPhysicalPixels: size, screenPhysicalPixels: size },
  },
  I18nManager: { localeIdentifier: 'en_US' },
  SettingsManager: { settings: { AppleLocale: 'en_US' } },
};

/** The answers of the app that contains Keld. */
const answers: Record<string, unknown> = {
  getHeaders: '{}',
  getMediaPlaybackStateInfo: {},
};
/**
 * Calls the last argument, if it is a function, only after the operation has returned. For
 * `getHeaders` it receives '{}', for a name without an answer undefined.
 */
const operate =
  (name: string) =>
  (...args: unknown[]) => {
    const done = args.at(-1);
    if (typeof done === 'function') setTimeout(done, 0, answers[name]);
  };

/**
 * The items live in this closure, so each new set of modules starts with an empty storage.
 * Callbacks take an error first, here null, and a missing key reads as undefined.
 */
function createStorage() {
  const items = new Map<string, string>();
  const read = (key: string) => [key, items.get(key)];
  return {
    multiGet: (keys: string[], done: Done) => done(null, keys.map(read)),
    getAllKeys: (done: Done) => done(null, [...items.keys()]),
    multiRemove(keys: string[], done: Done) {
      for (const key of keys) items.delete(key);
      done(null);
    },
    multiSet(pairs: [string, string][], done: Done) {
      for (const pair of pairs) items.set(...pair);
      done(null);
    },
  };
}

/**
 * `others` is spread last, so a module given by the caller replaces the one of the same name.
 */
export function createNativeModules(others: object): any {
  const modules: Record<string, object> = {
    NativeDOMCxx: withIdleRest({ getParentNode: () => null }),
    NativeMicrotasksCxx: { queueMicrotask },
    NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => false }),
    PlatformBridge: new Proxy({}, { get: (_, name: string) => operate(name) }),
    PlatformLocalStorage: createStorage(),
    ...others,
  };
  const withConstants = (name: string) =>
    withIdleRest({ getConstants: () => constants[name] ?? {} });
  // Creates an unknown module on first access and keeps it, so later accesses get the same object.
  return new Proxy(modules, {
    get: (_, name: string) => (modules[name] ??= withConstants(name)),
  });
}

class SharedObject {
  addListener() {}
}

/** Expo's own modules. Its `fetch` sends requests with `request`. */
export function createExpo(request: (url: string, init: RequestInit) => Promise<Response>) {
  // `answer` is set once `start` of the request has finished. Reading the status or headers
  // earlier throws.
  class NativeResponse extends SharedObject {
    answer!: Response;
    get status() {
      return this.answer.status;
    }
    get url() {
      return this.answer.url;
    }
    get _rawHeaders() {
      return [...this.answer.headers];
    }
    text() {
      return this.answer.text();
    }
    /**
     * Waits for the whole body and hands it over in one piece. A body can be read once, so use
     * either this or `text`.
     */
    async startStreaming() {
      return new Uint8Array(await this.answer.arrayBuffer());
    }
  }
  class NativeRequest {
    readonly response: NativeResponse;
    constructor(response: NativeResponse) {
      this.response = response;
    }
    /**
     * Rejects if `request` does, and `answer` then stays unset.
     */
    async start(url: string, { headers, method }: RequestInit, body?: BodyInit) {
      const pairs = Array.from(headers as [string, string][]); // of this realm
      this.response.answer = await request(url, { method, headers: pairs, body });
    }
    cancel() {}
  }
  return {
    SharedObject,
    SharedRef: SharedObject,
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    modules: withIdleRest({ ExpoFetchModule: { NativeRequest, NativeResponse } }),
  };
}

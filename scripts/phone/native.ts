/** The native side of a phone: what screens need to show their content. The rest does nothing. */

/** Stands for any native module, class or function. It has no effect. */
export const createIdle = (isAnswer = false): any =>
  new Proxy(function () {}, {
    get(_, key) {
      if (key === 'then')
        return isAnswer ? (done: Done) => Promise.resolve().then(done) : undefined;
      if (key === Symbol.toPrimitive) return () => 0;
      return typeof key === 'symbol' ? undefined : createIdle();
    },
    apply: () => createIdle(true),
    construct: (_, __, type) => Object.create(type.prototype),
  });

export const withIdleRest = (module: object): any =>
  new Proxy(module, { get: (_, name) => Reflect.get(module, name) ?? createIdle() });

export type Done = (...results: unknown[]) => void;

const size = { width: 390, height: 844, scale: 3, fontScale: 1 };
const sizes = { window: size, screen: size };

const constants: Record<string, object> = {
  AppState: { initialAppState: 'active' },
  DeviceInfo: {
    Dimensions: { ...sizes, windowPhysicalPixels: size, screenPhysicalPixels: size },
  },
  I18nManager: { localeIdentifier: 'en_US' },
  PlatformConstants: { osVersion: '19.0', Version: 36 },
  SettingsManager: { settings: { AppleLocale: 'en_US' } },
};

/** The answers of the app that contains Keld. */
const shellAnswers: Record<string, unknown> = {
  getBottomBarHeight: 83,
  getDeviceType: 'handset',
  getHeaders: JSON.stringify({ 'tov-active-appkey': 'CHURCH', 'tov-root-appkey': 'CHURCH' }),
  getMediaPlaybackStateInfo: {},
  getNowPlayingPlaylistData: [],
  getSafeAreaInsets: { top: 50, right: 0, bottom: 34, left: 0 },
  getTheme: 'light',
};

const shell = new Proxy(
  {},
  {
    get:
      (_, name: string) =>
      (...args: unknown[]) => {
        const done = args.at(-1);
        if (typeof done === 'function') setTimeout(done, 0, shellAnswers[name]);
      },
  },
);

function createStorage() {
  const items = new Map<string, string>();
  return {
    getAllKeys: (done: Done) => done(null, [...items.keys()]),
    multiGet: (keys: string[], done: Done) =>
      done(
        null,
        keys.map(key => [key, items.get(key)]),
      ),
    multiSet(pairs: [string, string][], done: Done) {
      for (const pair of pairs) items.set(...pair);
      done(null);
    },
    multiRemove(keys: string[], done: Done) {
      for (const key of keys) items.delete(key);
      done(null);
    },
  };
}

export function createNativeModules(others: object): Record<string, any> {
  const modules: Record<string, any> = {
    EXDevLauncher: null,
    NativeMicrotasksCxx: { queueMicrotask },
    NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => false }),
    PlatformBridge: shell,
    PlatformLocalStorage: createStorage(),
    ...others,
  };
  return new Proxy(modules, {
    get: (_, name: string) =>
      name in modules
        ? modules[name]
        : (modules[name] = withIdleRest({ getConstants: () => constants[name] ?? {} })),
  });
}

class EventEmitter {
  addListener() {
    return { remove() {} };
  }
}
class SharedObject extends EventEmitter {}

/** Expo's own modules. Its `fetch` sends requests with `request`. */
export function createExpo(request: (url: string, init: RequestInit) => Promise<Response>) {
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
    async startStreaming() {
      return new Uint8Array(await this.answer.arrayBuffer());
    }
  }
  class NativeRequest {
    readonly response: NativeResponse;
    constructor(response: NativeResponse) {
      this.response = response;
    }
    async start(url: string, { headers, method }: RequestInit, body?: BodyInit) {
      const pairs = Array.from(headers as [string, string][]); // of this realm
      this.response.answer = await request(url, { method, headers: pairs, body });
    }
    cancel() {}
  }
  return {
    EventEmitter,
    NativeModule: EventEmitter,
    SharedObject,
    SharedRef: SharedObject,
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    modules: withIdleRest({ ExpoFetchModule: { NativeRequest, NativeResponse } }),
  };
}

import { randomFillSync } from "node:crypto";
import { hostObject } from "./host_object.ts";

/** What Expo's native classes have in common. */
class SharedObject {
  addListener = () => ({ remove() {} });
  removeListener() {}
  removeAllListeners() {}
  emit() {}
  release() {}
}

class NativeResponse extends SharedObject {
  status = -1;
  statusText = "";
  url = "";
  redirected = false;
  bodyUsed = false;
  _rawHeaders: [string, string][] = [];
  private body = new ArrayBuffer(0);

  async read(answer: Response) {
    this.url = answer.url;
    this._rawHeaders = [...answer.headers];
    this.body = await answer.arrayBuffer();
    this.status = answer.status;
  }

  startStreaming = async () => new Uint8Array(this.body);
  arrayBuffer = async () => this.body;
  text = async () => new TextDecoder().decode(this.body);
}

/** These texts stay on the phone. */
function createStore() {
  const texts = new Map<string, string>();
  return {
    getString: (key: string) => texts.get(key),
    set: (key: string, text: string) => void texts.set(key, text),
    remove: (key: string) => texts.delete(key),
    contains: (key: string) => texts.has(key),
    getAllKeys: () => [...texts.keys()],
  };
}

/** The object has everything. What isn't in `known` is `rest`, a method or a class to the app. */
const standIn = (known: object, rest: () => unknown) =>
  new Proxy(known, {
    has: () => true,
    get: (known, name) =>
      name in known || name === "then" || typeof name === "symbol"
        ? Reflect.get(known, name)
        : rest,
  });

function doNothing() {
  return Promise.resolve(null);
}

interface Surroundings {
  /** The app's global object: some modules put their part there. */
  globals: Record<string, unknown>;
  /** The marketplace's address on this computer. */
  marketplace: string;
  /** These modules have a file of their own. */
  more: Record<string, object>;
  onSocket(url: string): void;
  onError(message: string): void;
  onSpeech(text: string): void;
}

/** Gives the app the phone's side of it. Modules that aren't named here are there all the same and do nothing. */
export function installNativeModules(surroundings: Surroundings) {
  const { globals, marketplace, more, onSocket, onError, onSpeech } = surroundings;

  class NativeRequest extends SharedObject {
    constructor(private readonly response: NativeResponse) {
      super();
    }

    async start(
      url: string,
      { method, headers }: RequestInit,
      body: Uint8Array<ArrayBuffer> | null,
    ) {
      // An emulator sees the developer's machine under this address, and the app looks for it there.
      const address = url.replace("http://10.0.2.2:8080", marketplace);
      await this.response.read(await fetch(address, { method, headers, body }));
    }

    cancel() {}
  }

  const screen = { width: 1080, height: 2400, scale: 2.625, fontScale: 1, densityDpi: 420 };
  const modules: Record<string, object> = {
    // React Native
    AccessibilityInfo: { announceForAccessibility: onSpeech },
    PlatformConstants: {
      getConstants: () => ({ Version: 36, reactNativeVersion: { major: 0, minor: 86, patch: 0 } }),
    },
    DeviceInfo: {
      getConstants: () => ({
        Dimensions: { windowPhysicalPixels: screen, screenPhysicalPixels: screen },
      }),
    },
    ExceptionsManager: { reportException: (error: Error) => onError(error.message) },
    NativeDOMCxx: {
      getChildNodes: ({ children }: { children: { handle: unknown }[] }) =>
        children.map(({ handle }) => handle),
      getBoundingClientRect: () => [0, 0, 411, 60],
      isConnected: () => true,
    },
    NativeMicrotasksCxx: { queueMicrotask },
    NativePerformanceCxx: { now: () => performance.now() },
    WebSocketModule: { connect: onSocket },

    // Expo
    ExponentConstants: { manifest: {} },
    ExpoApplication: { nativeApplicationVersion: "1.0.0", nativeBuildVersion: "1" },
    ExpoCrypto: { getRandomValues: randomFillSync },
    ExpoDevice: { modelName: "Phone" },
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoLocation: {
      hasServicesEnabledAsync: async () => true,
      requestForegroundPermissionsAsync: async () => ({ granted: true }),
      getForegroundPermissionsAsync: async () => ({ granted: true }),
      // The owner keeps the search by networks off, and says so again when asked.
      getCurrentPositionAsync: async ({ mayShowUserSettingsDialog = true }) => {
        if (mayShowUserSettingsDialog) throw new Error("Location settings are unsatisfied");
        return { coords: { latitude: 37.98, longitude: 23.73 } };
      },
    },
    ExpoLocalization: { getLocales: () => [{ languageCode: "en", regionCode: "GR" }] },

    // Other libraries
    NitroModules: {
      install() {
        globals.NitroModulesProxy = {
          createHybridObject: () => standIn({ createMMKV: createStore }, () => ""),
          isHybridObject: () => false,
          box: (object: object) => hostObject({ unbox: () => object }),
        };
      },
    },
    ReanimatedModule: { installTurboModule: () => true },
    RNCNetInfo: { getCurrentState: async () => ({ type: "wifi", isConnected: true }) },
    RNFBAppModule: { getConstants: () => ({ NATIVE_FIREBASE_APPS: [], FIREBASE_RAW_JSON: "{}" }) },
    WorkletsModule: { installTurboModule: () => true },
    ...more,
  };
  const find = (name: string) => {
    if (name === "EXDevLauncher" || name === "ExpoUpdates") return undefined;
    if (name === "NativeReactNativeFeatureFlagsCxx") return standIn({}, () => false);
    return standIn({ getConstants: () => ({}), ...modules[name] }, doNothing);
  };

  const animations = standIn({ getStaticFeatureFlag: () => false }, () => hostObject({}));
  Object.assign(globals, {
    __turboModuleProxy: find,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => find(String(name)) }),
    expo: {
      EventEmitter: SharedObject,
      NativeModule: SharedObject,
      SharedObject,
      SharedRef: SharedObject,
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
      modules: new Proxy({}, { get: (_, name) => find(String(name)) }),
    },
    __nativeComponentRegistry__hasComponent: () => true,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
    __workletsModuleProxy: animations,
    __reanimatedModuleProxy: animations,
  });
}

import { type BinaryToTextEncoding, createHash, randomFillSync } from "node:crypto";
import { hostObject } from "./host_object.ts";
import { createStore, type Memory } from "./memory.ts";
import { NativeResponse, requestClass, SharedObject } from "./requests.ts";
import { display } from "./screen/display.ts";
import type { Screen } from "./screen/screen.ts";
import { startUiThread } from "./ui_thread.ts";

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
  memory: Memory;
  screen: Screen;
  /** These modules have a file of their own. */
  more: Record<string, object>;
  hasEnded(): boolean;
  onSocket(url: string): void;
  onError(message: string): void;
  onSpeech(text: string): void;
  /** Another app opens the address. */
  onAddress(address: string): void;
  /** The back button has nothing to close. */
  onLeave(): void;
}

/** Gives the app the phone's side of it. Modules that aren't named here are there all the same and do nothing. */
export function installNativeModules(surroundings: Surroundings) {
  const { globals, memory, screen, more, ...listeners } = surroundings;
  const { hasEnded, onSocket, onError, onSpeech, onAddress, onLeave } = listeners;
  const secrets = createStore(memory, "secure");
  const createMMKV = ({ id }: { id: string }) => createStore(memory, id);

  const { width, height, scale, fontScale } = display;
  const pixels = { width: width * scale, height: height * scale };
  const window = { ...pixels, scale, fontScale, densityDpi: 160 * scale };
  const modules: Record<string, object> = {
    // React Native
    AccessibilityInfo: {
      announceForAccessibility: onSpeech,
      isReduceMotionEnabled: (answer: (isReduced: boolean) => void) => answer(false),
    },
    AppState: { getConstants: () => ({ initialAppState: "active" }) },
    PlatformConstants: {
      getConstants: () => ({ Version: 36, reactNativeVersion: { major: 0, minor: 86, patch: 0 } }),
    },
    DeviceEventManager: { invokeDefaultBackPressHandler: onLeave },
    DeviceInfo: {
      getConstants: () => ({
        Dimensions: { windowPhysicalPixels: window, screenPhysicalPixels: window },
      }),
    },
    ExceptionsManager: { reportException: (error: Error) => onError(error.message) },
    IntentAndroid: { openURL: async (address: string) => onAddress(address) },
    NativeDOMCxx: {
      getChildNodes: ({ children }: { children: { handle: unknown }[] }) =>
        children.map(({ handle }) => handle),
      ...screen.layout.answers,
    },
    NativeMicrotasksCxx: { queueMicrotask },
    WebSocketModule: { connect: onSocket },

    // Expo
    ExponentConstants: { manifest: {} },
    ExpoApplication: { nativeApplicationVersion: "1.0.0", nativeBuildVersion: "1" },
    ExpoCrypto: {
      getRandomValues: randomFillSync,
      digestStringAsync: async (
        algorithm: string,
        text: string,
        { encoding }: { encoding: BinaryToTextEncoding },
      ) => createHash(algorithm).update(text).digest(encoding),
    },
    ExpoDevice: { modelName: "Phone", hasPlatformFeatureAsync: async () => true },
    ExpoFetchModule: { NativeRequest: requestClass(hasEnded), NativeResponse },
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
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => secrets.getString(key) ?? null,
      setValueWithKeyAsync: async (secret: string, key: string) => secrets.set(key, secret),
      deleteValueWithKeyAsync: async (key: string) => void secrets.remove(key),
    },
    ExpoWebBrowser: {
      getCustomTabsSupportingBrowsersAsync: async () => ({ browserPackages: ["browser"] }),
      openBrowserAsync: async (address: string) => onAddress(address),
    },

    // Other libraries
    NitroModules: {
      install() {
        globals.NitroModulesProxy = {
          createHybridObject: () => standIn({ createMMKV }, () => ""),
          isHybridObject: () => false,
          box: (object: object) => hostObject({ unbox: () => object }),
        };
      },
    },
    OtpVerify: { getHash: async () => ["0123456789a"] },
    ReanimatedModule: { installTurboModule: () => true },
    RNCNetInfo: {
      // The owner uses a VPN, of which Android can't tell where it leads.
      getCurrentState: async () => ({ type: "vpn", isConnected: true, isInternetReachable: false }),
    },
    RNFBAppModule: { getConstants: () => ({ NATIVE_FIREBASE_APPS: [], FIREBASE_RAW_JSON: "{}" }) },
    WorkletsModule: {
      installTurboModule: () => {
        globals.__workletsModuleProxy = startUiThread(globals, { onError, onMove: screen.move });
      },
    },
    ...screen.modules,
    ...more,
  };
  const find = (name: string) => {
    if (["EXDevLauncher", "ExpoGo", "ExpoUpdates"].includes(name)) return undefined;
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
      getViewConfig: () => ({
        validAttributes: { source: true, contentFit: true },
        directEventTypes: { topCameraReady: { registrationName: "onCameraReady" } },
      }),
      modules: new Proxy({}, { get: (_, name) => find(String(name)) }),
    },
    __nativeComponentRegistry__hasComponent: () => true,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
    __reanimatedModuleProxy: animations,
  });
}

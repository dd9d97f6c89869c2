import { createContext } from "node:vm";
import type { AppCode } from "./app_code.ts";
import { CardSheet } from "./card_sheet.ts";
import { Films } from "./films.ts";
import type { Memory } from "./memory.ts";
import { installNativeModules } from "./native_modules.ts";
import { Photos } from "./photos.ts";
import { Questions } from "./questions.ts";
import { Screen } from "./screen/screen.ts";

type Act = (...details: unknown[]) => void;

/**
 * Runs the Android app in Node. The app gets the language and timers, as its engine has them, and
 * not what Node or a browser add; the phone around it is made up.
 */
export class Phone {
  readonly screen = new Screen((...event) => this.tell(...event));
  /** The addresses of live connections that the app asked for. */
  readonly sockets: string[] = [];
  /** The addresses that the app has opened beside itself. */
  readonly opened: string[] = [];
  readonly errors: string[] = [];
  /** What the screen reader was told. */
  readonly speech: string[] = [];
  hasEnded = false;
  /** Whether the back button has led out of the app. */
  wasLeft = false;
  readonly cardSheet = new CardSheet(this);
  readonly photos = new Photos(this);
  readonly questions = new Questions();
  readonly films = new Films(this, this.photos.files, this.questions);
  /** The messages to the app's user that the phone shows. */
  readonly notifications: string[] = [];
  /** Pages of the web inside the app have left them. */
  hasCookies = true;
  /** As long as this is set, the app's clock stands: a busy machine is slower than two quick taps. */
  clockStandsAt?: number;
  private windows = 0;
  private animations = 0;
  private readonly globals: Record<string, unknown>;
  private readonly parts = new Map<string, () => Record<string, (...details: unknown[]) => void>>();

  constructor(
    private readonly app: AppCode,
    marketplace: string,
    memory: Memory = new Map(),
    /** These take the place of the phone's own. */
    modules: Record<string, object> = {},
  ) {
    const globals: Record<string, unknown> = {
      marketplaceOfPhone: marketplace,
      nativeFabricUIManager: this.screen.renderer,
      HermesInternal: { hasPromise: () => true },
      RN$Bridgeless: true,
      RN$registerCallableModule: this.parts.set.bind(this.parts),
      TextEncoder,
      atob,
      btoa,
      setTimeout: (act: Act, ms?: number, ...details: unknown[]) =>
        setTimeout(this.whileAlive(act), ms, ...details),
      clearTimeout,
      setInterval: (act: Act, ms?: number, ...details: unknown[]) =>
        setInterval(this.whileAlive(act), ms, ...details),
      clearInterval,
      requestAnimationFrame: (draw: Act) => {
        const id = ++this.animations;
        this.screen.frames.add("animations", () => this.whileAlive(draw)(performance.now()), id);
        return id;
      },
      cancelAnimationFrame: (id: number) => this.screen.frames.remove("animations", id),
    };
    globals.global = globals;
    this.globals = globals;
    installNativeModules({
      globals,
      memory,
      screen: this.screen,
      more: {
        ...this.cardSheet.modules,
        ...this.photos.modules,
        ...this.films.modules,
        ...this.questions.modules,
        Networking: {
          ...this.films.modules.Networking,
          clearCookies: () => {
            this.hasCookies = false;
          },
        },
        NativePerformanceCxx: { now: () => this.clockStandsAt ?? performance.now() },
        ExpoNotificationPresenter: {
          dismissAllNotificationsAsync: async () => void this.notifications.splice(0),
        },
        ...modules,
      },
      hasEnded: () => this.hasEnded,
      onSocket: (url) => this.sockets.push(url),
      onError: (message) => this.errors.push(message),
      onSpeech: (text) => this.speech.push(text),
      onAddress: (address) => this.opened.push(address),
      onLeave: () => {
        this.wasLeft = true;
      },
    });
    app.start(createContext(globals));
    this.openWindow();
  }

  private openWindow(): void {
    this.call("AppRegistry", "runApplication", "main", { rootTag: ++this.windows, fabric: true });
  }

  /** The system has taken the window of an app in the background. Somebody comes back to the app. */
  renewWindow(): void {
    (this.globals.RN$stopSurface as (rootTag: number) => void)(this.windows);
    setTimeout(() => this.openWindow(), 100);
  }

  /** The system ends the app to make room. Nobody tells it. */
  end(): void {
    this.hasEnded = true;
  }

  private whileAlive =
    (act: Act): Act =>
    (...details) => {
      if (!this.hasEnded) act(...details);
    };

  call(part: string, method: string, ...details: unknown[]): void {
    if (this.hasEnded) return;
    this.parts
      .get(part)?.()
      [method]?.(...details);
  }

  /** Something happens that the app may listen to. */
  tell(event: string, details?: object): void {
    this.screen.frames.add("events", () =>
      this.call("RCTDeviceEventEmitter", "emit", event, details),
    );
  }

  /** Somebody taps a link to the app, while it runs. */
  openLink(url: string): void {
    this.tell("url", { url });
  }

  /** The first press puts the keyboard away, of which the app hears nothing else. */
  goBack(): void {
    if (!this.screen.keyboard.hide()) this.tell("hardwareBackPress");
  }

  /** Opens any page by its address in the browser, above home. Answers whether the app was ready for it. */
  openPage(address: string): boolean {
    const router = this.moduleWith<Router>("openAboveHome");
    if (!router.navigation.isReady()) return false;
    const { pageAddresses } = this.moduleWith<Addresses>("pageAddresses");
    const { name, params } = pageAddresses.getStateFromPath(address).routes.at(-1)!;
    router.openAboveHome(name, params);
    return true;
  }

  /** A file of the app, by a name that only this one exports. */
  private moduleWith<Module>(name: string): Module {
    return (this.globals.__r as (id: number) => Module)(this.app.moduleWith(name));
  }
}

interface Router {
  navigation: { isReady(): boolean };
  openAboveHome(name: string, params: unknown): void;
}

interface Addresses {
  pageAddresses: {
    getStateFromPath(address: string): { routes: { name: string; params?: unknown }[] };
  };
}

import { createContext, runInContext } from "node:vm";
import { CardSheet } from "./card_sheet.ts";
import { installNativeModules } from "./native_modules.ts";
import { Photos } from "./photos.ts";
import { Screen } from "./screen.ts";

/**
 * Runs the Android app in Node. The app gets the language and timers, as its engine has them, and
 * not what Node or a browser add; the phone around it is made up.
 */
export class Phone {
  readonly screen = new Screen();
  /** The addresses of live connections that the app asked for. */
  readonly sockets: string[] = [];
  readonly errors: string[] = [];
  /** What the screen reader was told. */
  readonly speech: string[] = [];
  readonly cardSheet = new CardSheet(this);
  readonly photos = new Photos();
  private readonly parts = new Map<string, () => Record<string, (...details: unknown[]) => void>>();

  constructor(bundle: string, marketplace: string) {
    const globals: Record<string, unknown> = {
      nativeFabricUIManager: this.screen.renderer,
      HermesInternal: { hasPromise: () => true },
      RN$Bridgeless: true,
      RN$registerCallableModule: this.parts.set.bind(this.parts),
      TextEncoder,
      atob,
      btoa,
      setTimeout,
      clearTimeout,
      setInterval,
      clearInterval,
      requestAnimationFrame: (draw: (time: number) => void) =>
        setTimeout(() => draw(performance.now()), 16),
      cancelAnimationFrame: clearTimeout,
    };
    globals.global = globals;
    installNativeModules({
      globals,
      marketplace,
      more: { ...this.cardSheet.modules, ...this.photos.modules },
      onSocket: (url) => this.sockets.push(url),
      onError: (message) => this.errors.push(message),
      onSpeech: (text) => this.speech.push(text),
    });
    runInContext(bundle, createContext(globals), { filename: "app.js" });
    this.call("AppRegistry", "runApplication", "main", { rootTag: 1, fabric: true });
  }

  call(part: string, method: string, ...details: unknown[]): void {
    this.parts
      .get(part)?.()
      [method]?.(...details);
  }

  /** Somebody taps a link to the app, while it runs. */
  openLink(url: string): void {
    this.call("RCTDeviceEventEmitter", "emit", "url", { url });
  }
}

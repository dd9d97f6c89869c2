import { createContext, runInContext } from "node:vm";
import { installNativeModules } from "./native_modules.ts";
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

  constructor(bundle: string, marketplace: string) {
    const parts = new Map<string, () => { runApplication(name: string, options: object): void }>();
    const globals: Record<string, unknown> = {
      nativeFabricUIManager: this.screen.renderer,
      HermesInternal: { hasPromise: () => true },
      RN$Bridgeless: true,
      RN$registerCallableModule: parts.set.bind(parts),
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
      onSocket: (url) => this.sockets.push(url),
      onError: (message) => this.errors.push(message),
    });
    runInContext(bundle, createContext(globals), { filename: "app.js" });
    parts.get("AppRegistry")?.().runApplication("main", { rootTag: 1, fabric: true });
  }
}

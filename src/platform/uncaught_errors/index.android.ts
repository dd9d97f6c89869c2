declare const HermesInternal:
  | {
      enablePromiseRejectionTracker?(options: {
        allRejections: boolean;
        onUnhandled: (id: number, error: unknown) => void;
      }): void;
    }
  | undefined;

/** Hands over every error that no code catches. It ends the app no more, only the code that threw it. */
export function hearUncaughtErrors(listener: (error: unknown) => void): void {
  // During development the red box and the console show them.
  if (__DEV__) return;
  ErrorUtils.setGlobalHandler(listener);
  HermesInternal?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_, error) => listener(error),
  });
}

interface App {
  /** Calls a part of the app that the phone may call. */
  call(part: string, method: string, ...details: unknown[]): void;
  readonly errors: string[];
  end(): void;
}

/** The payment provider's sheet, as its package behaves. Whoever it opens for pays at once. */
export class CardSheet {
  refusesToOpen = false;
  /** The system ends the app while the payment is on its way. */
  endsApp = false;
  private isOpen = false;
  private keepsTimers = false;

  constructor(private readonly app: App) {}

  private tell(event: string, details: object): void {
    this.app.call("RCTDeviceEventEmitter", "emit", event, details);
  }

  private pay = (): void => {
    if (!this.keepsTimers) this.app.errors.push("The app's timers stop while the sheet is open.");
    this.tell("didSubmitCallback", { paymentData: { resultCode: "Authorised" } });
    if (this.endsApp) setTimeout(() => this.app.end());
  };

  readonly modules = {
    AdyenDropIn: {
      open: (_: object, { clientKey, environment }: Record<string, string>) => {
        const isRightKey = clientKey?.startsWith("live_") === environment?.startsWith("live");
        if (this.refusesToOpen || !isRightKey) {
          this.tell("didFailCallback", { message: "The client key is not valid." });
          return;
        }
        this.isOpen = true;
        this.keepsTimers = true;
        this.app.call("AppRegistry", "startHeadlessTask", 1, "ADYEN_DROPIN_TASK", {});
        setTimeout(this.pay, 100);
      },
      hide: () => {
        if (!this.isOpen) this.app.errors.push("The app ends: no sheet is there to be closed.");
        this.isOpen = false;
      },
    },
    HeadlessJsTaskSupport: {
      notifyTaskFinished: () => {
        this.keepsTimers = false;
      },
    },
  };
}

interface App {
  /** A link reaches the app while it runs. */
  openLink(url: string): void;
  /** Something happens that the app may listen to. */
  tell(event: string, details: object): void;
}

export interface Opening {
  link?: string;
  message?: string;
}

type Told<Answer> = (answer: Answer) => void;

const nothing = async () => {};
/** The packages of Firebase only know methods that are listed. */
const silent = (...methods: string[]) => Object.fromEntries(methods.map((name) => [name, nothing]));
const firebaseApp = { appConfig: { name: "[DEFAULT]" }, options: {} };

/** What reaches the app from outside, as its packages hand it over: push messages, accounts, own pages of the web. */
export class Outside {
  app?: App;
  /** The phone gives addresses that begin so to the app, unless a browser is named. */
  ownSite = "";
  /** Whoever is asked for an account of Google or Facebook chooses this one. */
  ownAccount = "maria@zarnel.test";
  /** The accounts that the providers of sign-in remember. */
  google?: string;
  /** Why Google lets nobody in. */
  googleRefuses?: string;
  facebook?: string;
  /** The addresses that a browser shows. */
  readonly pages: string[] = [];

  /** The one that was left open in a task of its own. */
  private leftOpen?: string;
  private tapped = 0;
  private link?: string;
  /** The library also keeps those that it has told to the running app. */
  private readonly messages: object[] = [];

  /** The app gets a window. Somebody asked for it by a link, or by a tap on the message with one. */
  openBy({ link, message }: Opening, isNewProcess: boolean): void {
    this.link = link;
    if (isNewProcess) this.messages.length = 0;
    if (message) this.messages.push(this.messageWith(message));
  }

  /** Somebody taps a message with this link while the app runs unseen. */
  tapMessage(link: string): void {
    const message = this.messageWith(link);
    this.messages.push(message);
    this.app?.tell("rnfb_messaging_notification_opened", message);
  }

  private messageWith = (link: string) => ({
    messageId: String(++this.tapped),
    data: { web_url: link },
  });

  /** A message comes while somebody looks at the app. */
  deliver(data: Record<string, string>): void {
    this.app?.tell("rnfb_messaging_message_received", { data });
  }

  /** A task that the browser has already comes up as it was left. */
  private open = async (address: string, { browserPackage = "", createTask = true }) => {
    if (!browserPackage && address.startsWith(this.ownSite)) {
      setTimeout(() => this.app?.openLink(address), 250);
    } else {
      if (createTask) this.leftOpen ??= address;
      this.pages.push(createTask && this.leftOpen ? this.leftOpen : address);
    }
    return { type: "opened" };
  };

  /** Somebody looks into another app while a page is open. They come back to it, or to the app if it has its own task. */
  lookElsewhere(): void {
    if (!this.leftOpen) return;
    for (const app_state of ["background", "active"])
      this.app?.tell("appStateDidChange", { app_state });
  }

  readonly modules = {
    IntentAndroid: { getInitialURL: async () => this.link ?? null },
    ExpoWebBrowser: {
      openBrowserAsync: this.open,
      // The only browser can't open a page over the app.
      getCustomTabsSupportingBrowsersAsync: async () => ({ browserPackages: ["browser"] }),
    },
    FBAccessToken: {
      getCurrentAccessToken: (tell: Told<object | null>) =>
        tell(this.facebook ? { accessToken: this.facebook } : null),
    },
    FBLoginManager: {
      logInWithPermissions: async () => {
        if (this.facebook !== undefined && this.facebook !== this.ownAccount)
          throw new Error("User logged in as different Facebook user.");
        this.facebook = this.ownAccount;
        return { isCancelled: false };
      },
      logOut: () => {
        this.facebook = undefined;
      },
    },
    NativeRNFBTurboApp: {
      getConstants: () => ({ NATIVE_FIREBASE_APPS: [firebaseApp], FIREBASE_RAW_JSON: "{}" }),
      ...silent("eventsNotifyReady", "eventsAddListener", "eventsRemoveListener"),
    },
    NativeRNFBTurboAnalytics: silent("logEvent", "setConsent", "setUserId"),
    NativeRNFBTurboCrashlytics: silent(
      "log",
      "recordError",
      "setCrashlyticsCollectionEnabled",
      "setUserId",
    ),
    NativeRNFBTurboFiam: silent("triggerEvent"),
    NativeRNFBTurboMessaging: {
      getInitialNotification: async () => this.messages.shift() ?? null,
      // On a network that keeps Google out this takes as long as it can.
      getToken: () => new Promise(nothing),
      deleteToken: async () => {},
    },
    RNGoogleSignin: {
      configure: async () => {},
      signIn: async () => {
        if (this.googleRefuses) throw new Error(this.googleRefuses);
        this.google ??= this.ownAccount;
        return { user: { email: this.google } };
      },
      getTokens: async () => ({ accessToken: this.google }),
      hasPreviousSignIn: () => this.google !== undefined,
      signOut: async () => {
        this.google = undefined;
      },
    },
  };
}

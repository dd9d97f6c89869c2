import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { ExpoConfig } from "expo/config";
import {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withAppBuildGradle,
  withDangerousMod,
  withGradleProperties,
  withMainActivity,
  withMainApplication,
  withProjectBuildGradle,
} from "expo/config-plugins";

/**
 * How the app is built. The keys of outside services come from the surroundings of the build;
 * the values here are stand-ins that let a development build start.
 */
const setting = (name: string, development: string) => process.env[name] || development;

const androidId = "com.zarnel.app";
const adsId = setting("ADMOB_APP_ID", "ca-app-pub-3940256099942544~3347511713");
const blue = "#1fb4da";
const isPlain = setting("EXPO_PUBLIC_MARKETPLACE", "").startsWith("http:");
const siteHosts = setting("SITE_HOSTS", "").split(",").filter(Boolean);

const fontFamily = (name: string, weights: Record<string, number>) => ({
  fontFamily: name,
  fontDefinitions: Object.entries(weights).map(([style, weight]) => ({
    path: `./assets/fonts/${name}-${style}.ttf`,
    weight,
  })),
});

interface Source {
  modResults: { contents: string };
}

/** Adds code before the line that has the anchor, or `offset` lines further down. */
function addCode(to: Source, tag: string, anchor: RegExp, newSrc: string, offset = 0): void {
  const place = { src: to.modResults.contents, anchor, offset, comment: "//" };
  to.modResults.contents = CodeGenerator.mergeContents({ ...place, tag, newSrc }).contents;
}

const atStart = (config: ExpoConfig, tag: string, code: string) =>
  withMainApplication(config, (main) => {
    addCode(main, tag, /super\.onCreate\(\)/, code, 1);
    return main;
  });

/** The app has light colours alone; at night the phone would draw its own parts of it dark. */
const alwaysLight = (config: ExpoConfig) => {
  const delegate = "androidx.appcompat.app.AppCompatDelegate";
  const code = `    ${delegate}.setDefaultNightMode(${delegate}.MODE_NIGHT_NO)`;
  return atStart(config, "always-light", code);
};

/**
 * The marketplace's answers are a person's business: unlike React Native's own, this client keeps none of them on
 * the phone, and deletes what earlier versions of the app kept.
 *
 * React Native 0.86 sends with OkHttp 4.9, which after a lost connection sends a request once more by itself,
 * even one that pays. A body that can be written only once keeps it from that. When React Native is updated,
 * see whether a POST whose connection breaks off still arrives twice without this.
 */
const httpClient = (config: ExpoConfig) => {
  const clients = "com.facebook.react.modules.network.OkHttpClientProvider";
  const code = `    java.io.File(cacheDir, "http-cache").deleteRecursively()
    ${clients}.setOkHttpClientFactory {
      ${clients}.createClientBuilder()
        .addInterceptor { chain ->
          val request = chain.request()
          val body = request.body
          if (request.method != "POST" || body == null) chain.proceed(request)
          else chain.proceed(request.newBuilder().post(object : okhttp3.RequestBody() {
            override fun contentType() = body.contentType()
            override fun contentLength() = body.contentLength()
            override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
            override fun isOneShot() = true
          }).build())
        }
        .build()
    }`;
  return atStart(config, "http-client", code);
};

/**
 * The link or message that opened the app says nothing any more when the phone brings the app back by
 * itself, or from the list of recent ones. A new one may come before React Native runs, which then finds it
 * with the activity.
 */
const opensOnce = (config: ExpoConfig) =>
  withMainActivity(config, (main) => {
    const type = "android.content.Intent";
    const forget = `    val isFromRecents = (intent.flags and ${type}.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecents) intent = ${type}(${type}.ACTION_MAIN)`;
    addCode(main, "forget-intent", /super\.onCreate\(null\)/, forget);
    addCode(main, "keep-intent", /super\.onNewIntent\(/, "    setIntent(intent)");
    return main;
  });

/**
 * A tap on the icon brings the app back as it was left. If it started the main activity, Android would close what
 * lies above: the sheet of a card payment, say, whose buyer comes back from their bank's app. Messages and other
 * apps ask for the entry called INFO, and still reach the main activity.
 */
const iconBringsBack = (config: ExpoConfig) => {
  const code = `class LauncherActivity : android.app.Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    if (isTaskRoot) startActivity(android.content.Intent(this, MainActivity::class.java))
    finish()
  }
}
`;
  const withCode = withMainActivity(config, (main) => {
    addCode(main, "launcher", /^class MainActivity/, code);
    // Android itself does so only with the activity that the icon starts.
    const leave = "    if (moveTaskToBack(false)) return";
    addCode(main, "leave", /fun invokeDefaultOnBackPressed\(/, leave, 1);
    return main;
  });
  return withAndroidManifest(withCode, (main) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(main.modResults);
    const mainActivity = AndroidConfig.Manifest.getMainActivityOrThrow(main.modResults);
    const entry = (category: string) => ({
      action: [{ $: { "android:name": "android.intent.action.MAIN" } }],
      category: [{ $: { "android:name": `android.intent.category.${category}` } }],
    });
    const [, ...links] = mainActivity["intent-filter"] ?? [];
    mainActivity["intent-filter"] = [entry("INFO"), ...links];
    const launcher = {
      $: {
        "android:name": ".LauncherActivity",
        "android:exported": "true" as const,
        "android:screenOrientation": "portrait",
        "android:theme": "@style/Theme.App.SplashScreen",
      },
      "intent-filter": [entry("LAUNCHER")],
    };
    const others = app.activity?.filter(({ $ }) => $["android:name"] !== ".LauncherActivity");
    app.activity = [...(others ?? []), launcher];
    return main;
  });
};

/**
 * Neither other letters nor a keyboard that connects or falls asleep closes the open page. For Android the keyboard
 * is also a way to navigate.
 */
const keepsPages = (config: ExpoConfig) =>
  withAndroidManifest(config, (main) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(main.modResults);
    const kept = new Set(activity["android:configChanges"]?.split("|"));
    kept.add("fontScale").add("fontWeightAdjustment").add("navigation");
    activity["android:configChanges"] = [...kept].join("|");
    return main;
  });

/** All languages of the app run from left to right. A phone set to Arabic, say, would mirror its pages. */
const leftToRight = (config: ExpoConfig) =>
  withAndroidManifest(config, (main) => {
    const { $: app } = AndroidConfig.Manifest.getMainApplicationOrThrow(main.modResults);
    app["android:supportsRtl"] = "false";
    return main;
  });

/**
 * Libraries speak for the whole app, too, and where one contradicts it, the build stops. The one for sound in
 * react-native-compressor 1.16 wants the app's data in backups.
 */
const lastWord = (config: ExpoConfig) =>
  withAndroidManifest(config, (main) => {
    const { $: app } = AndroidConfig.Manifest.getMainApplicationOrThrow(main.modResults);
    app["tools:replace"] = "android:allowBackup,android:supportsRtl";
    return main;
  });

/** Building a release of this many packages takes more memory than a new project gives it. */
const buildMemory = (config: ExpoConfig) =>
  withGradleProperties(config, (gradle) => {
    const memory = "-Xmx4096m -XX:MaxMetaspaceSize=1024m";
    const { updateAndroidBuildProperty: update } = AndroidConfig.BuildProperties;
    gradle.modResults = update(gradle.modResults, "org.gradle.jvmargs", memory);
    return gradle;
  });

/**
 * All is built against one version of Android's interfaces. By itself react-native-otp-verify 1.2 takes an older one,
 * which what comes along with React Native 0.86 doesn't accept. Try without this when it is updated.
 */
const onePlatform = (config: ExpoConfig) =>
  withProjectBuildGradle(config, (gradle) => {
    const code = "ext.OtpVerify_compileSdkVersion = ext.compileSdkVersion";
    addCode(gradle, "one-platform", /apply plugin: "expo-root-project"/, code, 1);
    return gradle;
  });

/**
 * react-native-otp-verify 1.2 writes each SMS with its code to the phone's log. Its source is built with the app, so
 * those lines can go before. Try without this when it is updated.
 */
const secretCodes = (config: ExpoConfig) =>
  withDangerousMod(config, [
    "android",
    (main) => {
      const library = join(main.modRequest.projectRoot, "node_modules/react-native-otp-verify");
      const place = "android/src/main/java/com/faizal/OtpVerify/OtpBroadcastReceiver.java";
      const source = join(library, place);
      writeFileSync(source, readFileSync(source, "utf8").replace(/^ *Log\..*\n/gm, ""));
      return main;
    },
  ]);

/**
 * A release has the settings, texts and pictures of its own build. For React Native 0.86 only changed scripts are a
 * reason to put the app's code together anew. Try without this when it is updated.
 */
const freshCode = (config: ExpoConfig) =>
  withAppBuildGradle(config, (gradle) => {
    const always = `tasks.withType(com.facebook.react.tasks.BundleHermesCTask).configureEach {
    outputs.upToDateWhen { false }
}`;
    addCode(gradle, "fresh-code", /apply plugin: "com.facebook.react"/, always, 1);
    return gradle;
  });

const config: ExpoConfig = {
  name: "Zarnel",
  slug: "zarnel",
  description: "Buy and sell near you, safely: the classifieds of Greece, Cyprus and Bulgaria.",
  version: "1.0.0",
  scheme: "zarnel",
  orientation: "portrait",
  platforms: ["android", "web"],
  icon: "./assets/app/icon.png",
  primaryColor: blue,
  android: {
    package: androidId,
    versionCode: Number(setting("VERSION_CODE", "1")),
    googleServicesFile: setting("GOOGLE_SERVICES_FILE", "./assets/app/google-services.json"),
    adaptiveIcon: { foregroundImage: "./assets/app/foreground.png", backgroundColor: blue },
    allowBackup: false,
    softwareKeyboardLayoutMode: "resize",
    permissions: [
      "android.permission.ACCESS_COARSE_LOCATION",
      "android.permission.ACCESS_FINE_LOCATION",
      "android.permission.CAMERA",
      "android.permission.POST_NOTIFICATIONS",
      "android.permission.RECORD_AUDIO",
      "android.permission.VIBRATE",
    ],
    blockedPermissions: ["android.permission.SYSTEM_ALERT_WINDOW"],
    intentFilters: [
      // The way back from signing in with Microsoft.
      { data: [{ scheme: "msauth", host: androidId }] },
      { autoVerify: true, data: siteHosts.map((host) => ({ scheme: "https", host })) },
    ]
      .filter(({ data }) => data.length > 0)
      .map((filter) => ({ ...filter, action: "VIEW", category: ["BROWSABLE", "DEFAULT"] })),
  },
  web: { bundler: "metro", output: "single", favicon: "./assets/app/icon.png" },
  experiments: { reactCompiler: true },
  plugins: [
    // Released apps talk over TLS only, unless they are built for a marketplace without it.
    ["expo-build-properties", { android: { usesCleartextTraffic: isPlain } }],
    [
      "expo-splash-screen",
      { image: "./assets/app/foreground.png", backgroundColor: blue, imageWidth: 240 },
    ],
    ["expo-notifications", { icon: "./assets/app/notification.png", color: blue }],
    [
      "expo-font",
      {
        android: {
          fonts: [
            fontFamily("Roboto", { Regular: 400, Medium: 500, SemiBold: 600, Bold: 700 }),
            {
              fontFamily: "Zarnel",
              fontDefinitions: [{ path: "./assets/fonts/Zarnel.ttf", weight: 400 }],
            },
          ],
        },
      },
    ],
    "expo-camera",
    "expo-image-picker",
    "expo-localization",
    "expo-location",
    ["expo-screen-orientation", { initialOrientation: "PORTRAIT_UP" }],
    ["expo-secure-store", { configureAndroidBackup: false }],
    "expo-video",
    "expo-web-browser",
    ["react-native-maps", { androidGoogleMapsApiKey: setting("GOOGLE_MAPS_KEY", "development") }],
    "@react-native-firebase/app",
    "@react-native-firebase/analytics",
    "@react-native-firebase/crashlytics",
    "@react-native-firebase/messaging",
    "@react-native-google-signin/google-signin",
    // The plugin of react-native-google-mobile-ads 17.5 complains without an id for iOS, which isn't built. Try
    // without it when the package is updated.
    ["react-native-google-mobile-ads", { androidAppId: adsId, iosAppId: adsId }],
    [
      "react-native-fbsdk-next",
      {
        appID: setting("FACEBOOK_APP_ID", "100000000000000"),
        clientToken: setting("FACEBOOK_CLIENT_TOKEN", "development"),
        displayName: "Zarnel",
        isAutoInitEnabled: true,
      },
    ],
    "@adyen/react-native",
    [
      "@sentry/react-native",
      {
        organization: setting("SENTRY_ORG", "zarnel"),
        project: setting("SENTRY_PROJECT", "android"),
      },
    ],
  ],
};

const plugins = [
  alwaysLight,
  httpClient,
  opensOnce,
  iconBringsBack,
  keepsPages,
  leftToRight,
  lastWord,
  buildMemory,
  onePlatform,
  secretCodes,
  freshCode,
];

export default plugins.reduce((before, plugin) => plugin(before), config);

import { fileURLToPath } from "node:url";
import { defineConfig } from "vitest/config";

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** Logic runs as it is in the browser build, without React and without a page. */
export default defineConfig({
  define: { __DEV__: true },
  // Only their module builds run without a phone: the others load React Native itself.
  ssr: { resolve: { mainFields: ["module", "main"] } },
  resolve: {
    alias: [
      { find: /^@\//, replacement: here("src/") },
      { find: /^react-native$/, replacement: "react-native-web" },
    ],
    extensions: [".web.ts", ".web.tsx", ".web.js", ".ts", ".tsx", ".mjs", ".js", ".json"],
  },
  test: {
    // What failures tell on the way is of interest only when a test fails.
    silent: "passed-only",
    // Newer versions of Node tell each file that they have no localStorage, which the app can do without.
    execArgv: ["--disable-warning=ExperimentalWarning"],
    include: ["{src,marketplace,scripts}/**/*.test.{ts,tsx}"],
    // Each file starts a marketplace of its own, which takes a while when all cores are busy.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    expect: { poll: { timeout: 20_000 } },
    // Tests about zones choose their own.
    env: { TZ: "UTC" },
    server: { deps: { inline: [/expo/, /react-native/, /react-navigation/] } },
  },
});

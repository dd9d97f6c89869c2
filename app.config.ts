import type { ExpoConfig } from "expo/config";

const config: ExpoConfig = {
  name: "Zarnel",
  slug: "zarnel",
  scheme: "zarnel",
  version: "1.0.0",
  orientation: "portrait",
  platforms: ["android", "web"],
  android: { package: "com.zarnel.app" },
  web: { bundler: "metro", output: "single", name: "Zarnel", lang: "en" },
  experiments: { reactCompiler: true, tsconfigPaths: true },
};

export default config;

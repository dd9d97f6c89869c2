const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// An error report tells the way to the error in the names of containers and events.
config.transformer.minifierConfig.keep_classnames = true;

// The settings are written into the code, so code that was built with others is of no use.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith("EXPO_PUBLIC_"))
    .sort(),
);

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// dom-serializer 2 comes along with htmlparser2 10, which reads HTML. It writes HTML, with long tables, though
// nothing here does. When htmlparser2 is updated, see whether it still brings it.
config.resolver.resolveRequest = (context, name, platform) =>
  name === "dom-serializer" ? { type: "empty" } : context.resolveRequest(context, name, platform);

// How `import("…")` loads its code.
config.transformer.asyncRequireModulePath = `${__dirname}/src/platform/code_on_demand.js`;

module.exports = config;

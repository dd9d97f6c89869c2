/** A phone gets animations also as text, for its second thread. A browser has no use for that text. */
module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === "web");
  if (!isBrowser) return { presets: ["babel-preset-expo"] };
  return {
    presets: [["babel-preset-expo", { reanimated: false }]],
    plugins: [["react-native-worklets/plugin", { omitNativeOnlyData: true }]],
  };
};

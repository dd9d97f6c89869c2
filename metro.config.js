const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// An error report tells the way to the error in the names of containers and events.
config.transformer.minifierConfig.keep_classnames = true;

module.exports = config;

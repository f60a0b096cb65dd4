const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// A module runs when something of it is first used, not when the app starts: the first screen needs about half of them.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
// As escapes, the Chinese texts take twice the room.
config.transformer.minifierConfig.output.ascii_only = false;
// The settings are written into the modules, but the cache of transformed modules doesn't know of them by itself.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

module.exports = config;

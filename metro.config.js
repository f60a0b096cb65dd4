const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// Runs a module when it is first used and not when the app starts, because the first screen needs only half of them.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
// The exports of React Native in the browser also load when they are first used: see scripts/lazyWebExports.mjs.
const LAZY_EXPORTS = {
  [require.resolve('react-native-web/dist/index.js')]: 'webExports.ts',
  [require.resolve('react-native-web/dist/vendor/react-native/Animated/Animated.js')]: 'webAnimated.ts',
};
config.resolver.resolveRequest = (context, name, platform) => {
  const resolved = context.resolveRequest(context, name, platform);
  const lazyFile = LAZY_EXPORTS[resolved.filePath];
  return lazyFile ? { type: 'sourceFile', filePath: join(__dirname, 'src/generated', lazyFile) } : resolved;
};
// The transformed modules contain the settings, so they must be built again when a setting changes.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

module.exports = config;

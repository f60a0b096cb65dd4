const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// A module runs when something of it is first used, not when the app starts: the first screen needs about half of them.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
// So do the exports of React Native for the browser: see scripts/lazyWebExports.mjs.
const LAZY = {
  [require.resolve('react-native-web/dist/index.js')]: 'webExports.ts',
  [require.resolve('react-native-web/dist/vendor/react-native/Animated/Animated.js')]: 'webAnimated.ts',
};
config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  const lazy = LAZY[found.filePath];
  return lazy ? { type: 'sourceFile', filePath: join(__dirname, 'src/generated', lazy) } : found;
};
// The settings are written into the modules, but the cache of transformed modules doesn't know of them by itself.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

module.exports = config;

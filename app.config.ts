import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Nornwick',
  slug: 'nornwick',
  scheme: 'nornwick',
  version: '1.9.86',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  android: { package: 'com.nornwick.app', softwareKeyboardLayoutMode: 'resize' },
  web: { bundler: 'metro', output: 'single' },
  plugins: [['expo-router', { root: 'src/routes' }]],
  experiments: { typedRoutes: true, reactCompiler: true },
};

export default config;

import type { ExpoConfig } from 'expo/config';

// Where the phone looks for over-the-air updates; unset, it never looks.
const updates = process.env.EXPO_UPDATES_URL;

const config: ExpoConfig = {
  name: 'Nornwick',
  slug: 'nornwick',
  scheme: 'nornwick',
  version: '1.9.86',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  icon: './assets/icon.png',
  android: {
    package: 'com.nornwick.app',
    // Higher with every published package: the phone tells by it whether a release is newer.
    versionCode: 10986,
    softwareKeyboardLayoutMode: 'resize',
    // Patients and records stay on this phone, also out of the owner's cloud backup.
    allowBackup: false,
    permissions: [
      // The app hands its own updates to the system's installer.
      'android.permission.REQUEST_INSTALL_PACKAGES',
      // Without it the system delays reminders by minutes.
      'android.permission.SCHEDULE_EXACT_ALARM',
    ],
    // Libraries ask for these; the app records no sound and draws over no other app.
    blockedPermissions: ['android.permission.RECORD_AUDIO', 'android.permission.SYSTEM_ALERT_WINDOW'],
    adaptiveIcon: {
      foregroundImage: './assets/adaptive-icon.png',
      monochromeImage: './assets/adaptive-icon.png',
      backgroundColor: '#2F7E78',
    },
  },
  web: { bundler: 'metro', output: 'single', lang: 'zh-CN', favicon: './assets/favicon.png' },
  plugins: [
    ['expo-router', { root: 'src/routes', sitemap: false, asyncRoutes: { web: true, default: false } }],
    [
      'expo-splash-screen',
      {
        image: './assets/splash.png',
        imageWidth: 200,
        backgroundColor: '#FAF8F5',
        dark: { image: './assets/splash-dark.png', backgroundColor: '#141210' },
      },
    ],
    ['expo-status-bar', { style: 'dark' }],
    ['expo-notifications', { icon: './assets/notification-icon.png', color: '#2F7E78' }],
  ],
  ...(updates ? { updates: { url: updates }, runtimeVersion: { policy: 'appVersion' } } : {}),
  experiments: { typedRoutes: true, reactCompiler: true },
};

export default config;

import { mkdirSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withDangerousMod,
  withGradleProperties,
} from 'expo/config-plugins';
import { version } from './package.json';

// Where the phone looks for over-the-air updates; unset, it never looks.
const updates = process.env.EXPO_UPDATES_URL;
// With a certificate the phone runs only updates that were signed with its key.
const certificate = process.env.EXPO_UPDATES_CERTIFICATE;

/** Libraries ask for these, or the Maven packages that they bring along. */
const UNUSED_PERMISSIONS = [
  // The app records no sound and draws over no other app.
  'android.permission.RECORD_AUDIO',
  'android.permission.SYSTEM_ALERT_WINDOW',
  // It fetches its notices by itself, and doesn't ask where it was installed from.
  'com.google.android.c2dm.permission.RECEIVE',
  'com.google.android.finsky.permission.BIND_GET_INSTALL_REFERRER_SERVICE',
  // It puts no count on its icon, in any launcher.
  'android.permission.READ_APP_BADGE',
  'com.anddoes.launcher.permission.UPDATE_COUNT',
  'com.htc.launcher.permission.READ_SETTINGS',
  'com.htc.launcher.permission.UPDATE_SHORTCUT',
  'com.huawei.android.launcher.permission.CHANGE_BADGE',
  'com.huawei.android.launcher.permission.READ_SETTINGS',
  'com.huawei.android.launcher.permission.WRITE_SETTINGS',
  'com.majeur.launcher.permission.UPDATE_BADGE',
  'com.oppo.launcher.permission.READ_SETTINGS',
  'com.oppo.launcher.permission.WRITE_SETTINGS',
  'com.sec.android.provider.badge.permission.READ',
  'com.sec.android.provider.badge.permission.WRITE',
  'com.sonyericsson.home.permission.BROADCAST_BADGE',
  'com.sonymobile.home.permission.PROVIDER_INSERT_BADGE',
  'me.everything.badger.permission.BADGE_COUNT_READ',
  'me.everything.badger.permission.BADGE_COUNT_WRITE',
];

const APP_FILES = ['root', 'file', 'database', 'sharedpref', 'external'];

/** From Android 12 `allowBackup` no longer keeps records out of a transfer from the old phone to a new one. */
const withoutPhoneTransfer: ConfigPlugin = config => {
  const rules = 'data_extraction_rules';
  const excluded = APP_FILES.map(domain => `<exclude domain="${domain}" path="." />`).join('');
  const text = `<data-extraction-rules><device-transfer>${excluded}</device-transfer></data-extraction-rules>\n`;
  const withRules = withDangerousMod(config, [
    'android',
    mod => {
      const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, `${rules}.xml`), text);
      return mod;
    },
  ]);
  return withAndroidManifest(withRules, mod => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    application.$['android:dataExtractionRules'] = `@xml/${rules}`;
    return mod;
  });
};

/** Up to Android 8.1 a network could else put its own page in place of the site's. Debug builds have their own setting. */
const withoutPlainHttp: ConfigPlugin = config =>
  withAndroidManifest(config, mod => {
    AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults).$['android:usesCleartextTraffic'] = 'false';
    return mod;
  });

/** The storage needs a class that came with Android 8: on an older phone the app would close at every start. */
const fromAndroid8: ConfigPlugin = config =>
  withGradleProperties(config, mod => {
    mod.modResults.push({ type: 'property', key: 'android.minSdkVersion', value: '26' });
    return mod;
  });

const signedWith = (path: string): ExpoConfig['updates'] => ({
  codeSigningCertificate: relative('', path),
  codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
});

const config: ExpoConfig = {
  name: 'Nornwick',
  slug: 'nornwick',
  scheme: 'nornwick',
  version,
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
      // Without them the system delays reminders by minutes. From Android 14 only the second is granted unasked.
      'android.permission.SCHEDULE_EXACT_ALARM',
      'android.permission.USE_EXACT_ALARM',
    ],
    blockedPermissions: UNUSED_PERMISSIONS,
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
  ...(updates && {
    updates: { url: updates, ...(certificate && signedWith(certificate)) },
    runtimeVersion: { policy: 'appVersion' },
  }),
  experiments: { typedRoutes: true, reactCompiler: true, chunking: { mode: 'granular' } },
};

export default fromAndroid8(withoutPlainHttp(withoutPhoneTransfer(config)));

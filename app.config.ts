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

// The address at which the phone looks for over-the-air updates. Without it, the phone doesn't look.
const updatesUrl = process.env.EXPO_UPDATES_URL;
// With a certificate the phone runs only updates that were signed with its key.
const certificatePath = process.env.EXPO_UPDATES_CERTIFICATE;

/** Permissions that libraries or their Maven packages ask for, although the app doesn't need them. */
const UNUSED_PERMISSIONS = [
  // The app records no sound and doesn't draw over other apps.
  'android.permission.RECORD_AUDIO',
  'android.permission.SYSTEM_ALERT_WINDOW',
  // The app loads its notices itself, so it needs no push messages. It also doesn't ask which shop installed it.
  'com.google.android.c2dm.permission.RECEIVE',
  'com.google.android.finsky.permission.BIND_GET_INSTALL_REFERRER_SERVICE',
  // Blocked, because they are for a number on the app's icon, which the app doesn't show.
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

const APP_DATA = ['root', 'file', 'database', 'sharedpref', 'external'];

/** Keeps the app's data from being copied to a new phone. From Android 12 on, `allowBackup` no longer prevents that. */
const withoutDataTransfer: ConfigPlugin = config => {
  const rulesName = 'data_extraction_rules';
  const excluded = APP_DATA.map(domain => `<exclude domain="${domain}" path="." />`).join('');
  const rulesXml = `<data-extraction-rules><device-transfer>${excluded}</device-transfer></data-extraction-rules>\n`;
  const withRules = withDangerousMod(config, [
    'android',
    mod => {
      const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, `${rulesName}.xml`), rulesXml);
      return mod;
    },
  ]);
  return withAndroidManifest(withRules, mod => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    application.$['android:dataExtractionRules'] = `@xml/${rulesName}`;
    return mod;
  });
};

/** Forbids plain HTTP, because up to Android 8.1 a network could replace the site's pages. Debug builds ignore this. */
const withoutPlainHttp: ConfigPlugin = config =>
  withAndroidManifest(config, mod => {
    AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults).$['android:usesCleartextTraffic'] = 'false';
    return mod;
  });

/**
 * Requires Android 8, because the storage uses a class of it. On an older phone, the app would crash at every start.
 */
const fromAndroid8: ConfigPlugin = config =>
  withGradleProperties(config, mod => {
    mod.modResults.push({ type: 'property', key: 'android.minSdkVersion', value: '26' });
    return mod;
  });

const signedUpdates = (path: string): ExpoConfig['updates'] => ({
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
    // Must rise with every published package, because the phone compares this number to find newer releases.
    versionCode: 10986,
    softwareKeyboardLayoutMode: 'resize',
    // Keeps patients' data out of the phone's cloud backup.
    allowBackup: false,
    permissions: [
      // The app hands its own updates to the system's installer.
      'android.permission.REQUEST_INSTALL_PACKAGES',
      // Without these, reminders come minutes late. From Android 14 on, only the second is granted without asking.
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
  ...(updatesUrl && {
    updates: { url: updatesUrl, ...(certificatePath && signedUpdates(certificatePath)) },
    // An update only reaches packages with the same number. Raise it when the new code needs a new package.
    runtimeVersion: '1',
  }),
  experiments: { typedRoutes: true, reactCompiler: true, chunking: { mode: 'granular' } },
};

export default fromAndroid8(withoutPlainHttp(withoutDataTransfer(config)));

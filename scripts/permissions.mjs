import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { bin, run } from './steps.mjs';

/** What the app may ask of Android, and what for. */
const USED = {
  INTERNET: 'the service',
  ACCESS_NETWORK_STATE: 'pictures, updates and the background task wait for a network',
  CAMERA: 'photographs of reports',
  READ_EXTERNAL_STORAGE: 'the photo library, up to Android 12',
  WRITE_EXTERNAL_STORAGE: 'the picker asks for it along with reading, up to Android 12',
  POST_NOTIFICATIONS: 'reminders and notices',
  SCHEDULE_EXACT_ALARM: 'reminders on the minute, on Android 12',
  USE_EXACT_ALARM: 'reminders on the minute, from Android 13',
  RECEIVE_BOOT_COMPLETED: 'reminders outlast a restart',
  REQUEST_INSTALL_PACKAGES: "the app's own updates",
  VIBRATE: 'feedback to a touch',
};

/** The Android folders of the libraries that the build links. */
async function libraryFolders() {
  const ask = async command =>
    JSON.parse(
      await run(bin('expo-modules-autolinking'), [command, '--platform', 'android', '--json'], { quiet: true }),
    );
  const [{ modules }, { dependencies, reactNativePath }] = await Promise.all([
    ask('resolve'),
    ask('react-native-config'),
  ]);
  return [
    ...modules.flatMap(({ projects }) => projects.map(({ sourceDir }) => sourceDir)),
    ...Object.values(dependencies).map(({ platforms }) => platforms.android.sourceDir),
    join(reactNativePath, 'ReactAndroid'),
  ];
}

function permissionsOf(folder) {
  const manifest = join(folder, 'src/main/AndroidManifest.xml');
  if (!existsSync(manifest)) return [];
  return (readFileSync(manifest, 'utf8').match(/<uses-permission[^>]*>/g) ?? []).map(tag => ({
    name: /android:name="(?:android\.permission\.)?([^"]+)"/.exec(tag)[1],
    blocked: tag.includes('tools:node="remove"'),
  }));
}

/**
 * Throws unless the generated project and its libraries together ask for exactly what is used. What their Maven
 * packages add shows only in a built package.
 */
export async function checkPermissions(project) {
  const entries = [join(project, 'app'), ...(await libraryFolders())].flatMap(permissionsOf);
  const asked = new Set(entries.map(({ name }) => name));
  for (const { name, blocked } of entries) if (blocked) asked.delete(name);
  const faults = [
    ...[...asked].filter(name => !(name in USED)).map(name => `${name} is asked for but not used`),
    ...Object.entries(USED).flatMap(([name, use]) => (asked.has(name) ? [] : `${name} is missing (${use})`)),
  ];
  if (faults.length > 0) throw new Error(`Android permissions:\n${faults.join('\n')}`);
}

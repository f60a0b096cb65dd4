/*
 * Compares the permissions in the Android manifests of a generated project and its libraries with
 * a fixed list, and throws on any difference. The autolinking tool names the library folders, each
 * folder's manifest is reduced to names and block marks, and the results merge into one set. Needs
 * a project whose `android` folder already exists.
 */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { run, toolPath } from './steps.mjs';

/** The Android permissions that the app needs, and the reason for each. */
const NEEDED_PERMISSIONS = {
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

/** Returns the Android folders of all libraries in the build. */
async function libraryFolders() {
  // `quiet` is needed here: only piped output is collected by `run`, and otherwise `JSON.parse`
  // would get an empty string.
  const autolink = async command =>
    JSON.parse(
      await run(toolPath('expo-modules-autolinking'), [command, '--platform', 'android', '--json'], { quiet: true }),
    );
  const [{ modules }, { dependencies, reactNativePath }] = await Promise.all([
    autolink('resolve'),
    autolink('react-native-config'),
  ]);
  // React Native's own manifest is added by hand, from the path that the second command reports.
  return [
    ...modules.flatMap(({ projects }) => projects.map(({ sourceDir }) => sourceDir)),
    ...Object.values(dependencies).map(({ platforms }) => platforms.android.sourceDir),
    join(reactNativePath, 'ReactAndroid'),
  ];
}

/**
 * The prefix `android.permission.` is cut off, so `android.permission.CAMERA` becomes `CAMERA`; a
 * name with another prefix stays whole and must be listed that way.
 */
function permissionsOf(folder) {
  const manifest = join(folder, 'src/main/AndroidManifest.xml');
  // A library without a manifest at this place asks for nothing.
  if (!existsSync(manifest)) return [];
  return (readFileSync(manifest, 'utf8').match(/<uses-permission[^>]*>/g) ?? []).map(tag => ({
    name: /android:name="(?:android\.permission\.)?([^"]+)"/.exec(tag)[1],
    blocked: tag.includes('tools:node="remove"'),
  }));
}

/** Throws unless the app asks for exactly the needed permissions. Those of Maven packages show only in a built app. */
export async function checkPermissions(project) {
  const permissions = [join(project, 'app'), ...(await libraryFolders())].flatMap(permissionsOf);
  const requested = new Set(permissions.map(({ name }) => name));
  // Runs after all names are collected, so a removal wins wherever its manifest stands in the
  // list.
  for (const { name, blocked } of permissions) if (blocked) requested.delete(name);
  // Gathers both kinds of problem first, so that one run reports them all.
  const problems = [
    ...[...requested].filter(name => !(name in NEEDED_PERMISSIONS)).map(name => `${name} is asked for but not used`),
    ...Object.entries(NEEDED_PERMISSIONS).flatMap(([name, use]) =>
      requested.has(name) ? [] : `${name} is missing (${use})`,
    ),
  ];
  if (problems.length > 0) throw new Error(`Android permissions:\n${problems.join('\n')}`);
}

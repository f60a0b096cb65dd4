/*
 * Hands the package to Android's installer as a `content:` URI, because Android refuses `file:`
 * URIs between apps. The flag lets the installer read it.
 */
import { File } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import type { Installer } from './installer.types';

const GRANT_READ_URI_PERMISSION = 1;

export const installer: Installer = {
  async open(packageUri) {
    await startActivityAsync('android.intent.action.VIEW', {
      data: new File(packageUri).contentUri,
      flags: GRANT_READ_URI_PERMISSION,
      type: 'application/vnd.android.package-archive',
    });
  },
};

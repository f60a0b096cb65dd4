/*
 * Reports the installed app's version; a missing or non-numeric build number parses to NaN and
 * becomes 0.
 */
import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import type { Build } from './build.types';

export const build: Build = {
  installedVersion: () => ({
    version: nativeApplicationVersion ?? '',
    code: Number.parseInt(nativeBuildVersion ?? '', 10) || 0,
  }),
};

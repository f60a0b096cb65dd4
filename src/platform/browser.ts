/*
 * Hands web addresses to the system through React Native's `Linking`.
 */
import { Linking } from 'react-native';
import type { Browser } from './browser.types';

export const browser: Browser = {
  async open(url) {
    await Linking.openURL(url);
  },
};

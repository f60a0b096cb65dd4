import { NavigationBar } from 'expo-navigation-bar';
import * as SystemUI from 'expo-system-ui';
import { Appearance, StatusBar } from 'react-native';
import type { AppWindow } from './appWindow.types';

export const appWindow: AppWindow = {
  setScheme(scheme) {
    // Only "unspecified" lets the app hear again when the phone turns dark.
    Appearance.setColorScheme(scheme === 'system' ? 'unspecified' : scheme);
  },
  setBackground(color) {
    SystemUI.setBackgroundColorAsync(color).catch(() => undefined);
  },
  setBars(content) {
    StatusBar.setBarStyle(`${content}-content`);
    NavigationBar.setStyle(content);
  },
};

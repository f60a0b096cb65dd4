import { NavigationBar } from 'expo-navigation-bar';
import * as SystemUI from 'expo-system-ui';
import { Appearance, StatusBar } from 'react-native';
import type { AppWindow } from './appWindow.types';

export const appWindow: AppWindow = {
  setScheme(scheme) {
    // Only "unspecified" makes the app follow the phone when the phone switches between light and dark.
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

import { NavigationBar } from 'expo-navigation-bar';
import * as SystemUI from 'expo-system-ui';
import { Appearance, StatusBar } from 'react-native';
import type { AppWindow } from './appWindow.types';

export const appWindow: AppWindow = {
  setScheme(scheme) {
    // Only with "unspecified" does the app notice again when the phone switches to dark.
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

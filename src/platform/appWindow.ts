import * as SystemUI from 'expo-system-ui';
import { StatusBar } from 'react-native';
import type { AppWindow } from './appWindow.types';

export const appWindow: AppWindow = {
  setBackground(color) {
    SystemUI.setBackgroundColorAsync(color).catch(() => undefined);
  },
  setStatusBar(content) {
    StatusBar.setBarStyle(`${content}-content`);
  },
};

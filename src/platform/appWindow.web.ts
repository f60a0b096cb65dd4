import type { AppWindow } from './appWindow.types';

export const appWindow: AppWindow = {
  setBackground(color, scheme) {
    document.documentElement.style.colorScheme = scheme;
    document.documentElement.style.backgroundColor = color;
    document.body.style.backgroundColor = color;
  },
  setStatusBar() {},
};

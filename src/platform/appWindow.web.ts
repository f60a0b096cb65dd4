/*
 * Applies the app's colours as inline styles on the document.
 */
import type { AppWindow } from './appWindow.types';

export const appWindow: AppWindow = {
  setScheme(scheme) {
    // `light dark` lets the browser follow the system's setting.
    document.documentElement.style.colorScheme = scheme === 'system' ? 'light dark' : scheme;
  },
  setBackground(color) {
    document.documentElement.style.backgroundColor = color;
    document.body.style.backgroundColor = color;
  },
  setBars() {},
};

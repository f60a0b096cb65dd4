/*
 * Maps React Native's app state to the app's three presences. Any other status, or none at all,
 * counts as "inactive".
 */
import { AppState } from 'react-native';
import type { AppPresence, Foreground } from './foreground.types';

const presenceOf = (status?: string | null): AppPresence =>
  status === 'active' || status === 'background' ? status : 'inactive';

export const foreground: Foreground = {
  current: () => presenceOf(AppState.currentState),
  subscribe(listener) {
    const subscription = AppState.addEventListener('change', status => listener(presenceOf(status)));
    return () => subscription.remove();
  },
};

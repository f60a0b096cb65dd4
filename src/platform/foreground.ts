import { AppState } from 'react-native';
import type { AppPresence, Foreground } from './foreground.types';

const presence = (status?: string | null): AppPresence =>
  status === 'active' || status === 'background' ? status : 'inactive';

export const foreground: Foreground = {
  current: () => presence(AppState.currentState),
  subscribe(listener) {
    const subscription = AppState.addEventListener('change', status => listener(presence(status)));
    return () => subscription.remove();
  },
};

import type { BackButton } from './backButton.types';
import { createListeners } from './listeners';
import { addToTestHandle } from './testHandle.web';

const pressListeners = createListeners<void>();
addToTestHandle({ pressBack: () => pressListeners.notify() });

/** Stands in for a phone's back button in tests. The browser's own back button doesn't call the listeners. */
export const backButton: BackButton = { onPress: pressListeners.add };

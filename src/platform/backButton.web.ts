import type { BackButton } from './backButton.types';
import { listeners } from './listeners';
import { addToTestHandle } from './testHandle.web';

const pressListeners = listeners<void>();
addToTestHandle({ pressBack: () => pressListeners.tell() });

/** Only tests press this button. The browser's own back button doesn't call the listeners. */
export const backButton: BackButton = { onPress: pressListeners.add };

import type { BackButton } from './backButton.types';
import { listeners } from './listeners';
import { addToTestHandle } from './testHandle.web';

const pressed = listeners<void>();
addToTestHandle({ pressBack: () => pressed.tell() });

/** The browser's own button stays with its history. */
export const backButton: BackButton = { onPress: pressed.add };

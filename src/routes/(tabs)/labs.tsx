import { comingTab } from '#/core/ComingScreen';

export default comingTab('科研');

import { comingTab } from '#/core/ComingScreen';

export default comingTab('广场');

import { comingTab } from '#/core/shell/ComingScreen';

export default comingTab('广场');

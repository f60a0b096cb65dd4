import { comingTab } from '#/core/shell/ComingScreen';

export default comingTab('工作台');

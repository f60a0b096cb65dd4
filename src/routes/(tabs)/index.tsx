import { comingTab } from '#/core/ComingScreen';

export default comingTab('工作台');

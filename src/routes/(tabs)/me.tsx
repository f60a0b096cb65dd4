import { comingTab } from '#/core/ComingScreen';

export default comingTab('我的');

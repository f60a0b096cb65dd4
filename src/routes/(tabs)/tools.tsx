import { comingTab } from '#/core/ComingScreen';

export default comingTab('临床');

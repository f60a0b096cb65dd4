import { coming } from '#/core/ComingScreen';

export default coming('访问统计');

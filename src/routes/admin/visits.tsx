import { coming } from '#/core/shell/ComingScreen';

export default coming('访问统计');

import { coming } from '#/core/ComingScreen';

export default coming('我的工具');

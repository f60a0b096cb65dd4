import { coming } from '#/core/ComingScreen';

export default coming('计算记录');

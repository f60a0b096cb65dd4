import { coming } from '#/core/ComingScreen';

export default coming('搜索');

import { coming } from '#/core/shell/ComingScreen';

export default coming('我的帖子');

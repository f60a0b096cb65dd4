import { coming } from '#/core/ComingScreen';

export default coming('离线内容');

import { coming } from '#/core/shell/ComingScreen';

export default coming('离线内容');

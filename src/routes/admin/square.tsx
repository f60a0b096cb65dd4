import { coming } from '#/core/shell/ComingScreen';

export default coming('广场管理');

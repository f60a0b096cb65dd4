import { coming } from '#/core/ComingScreen';

export default coming('广场管理');

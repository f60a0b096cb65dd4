import { coming } from '#/core/ComingScreen';

export default coming('床旁流程');

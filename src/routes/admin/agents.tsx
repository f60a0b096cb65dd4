import { coming } from '#/core/ComingScreen';

export default coming('智能体知识');

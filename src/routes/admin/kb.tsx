import { coming } from '#/core/ComingScreen';

export default coming('知识库');

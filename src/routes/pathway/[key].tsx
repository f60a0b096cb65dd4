import { coming } from '#/core/ComingScreen';

export default coming('决策路径');

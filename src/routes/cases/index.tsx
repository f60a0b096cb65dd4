import { coming } from '#/core/ComingScreen';

export default coming('病例库');

import { coming } from '#/core/ComingScreen';

export default coming('患者');

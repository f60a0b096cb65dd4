import { coming } from '#/core/ComingScreen';

export default coming('随访病例');

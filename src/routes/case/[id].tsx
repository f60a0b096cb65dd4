import { coming } from '#/core/shell/ComingScreen';

export default coming('随访病例');

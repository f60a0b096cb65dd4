import { coming } from '#/core/shell/ComingScreen';

export default coming('医生');

import { coming } from '#/core/shell/ComingScreen';

export default coming('肌骨专题');

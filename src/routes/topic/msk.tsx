import { coming } from '#/core/ComingScreen';

export default coming('肌骨专题');

import { coming } from '#/core/ComingScreen';

export default coming('网页');

import { coming } from '#/core/ComingScreen';

export default coming('意见反馈');

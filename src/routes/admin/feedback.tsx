import { coming } from '#/core/shell/ComingScreen';

export default coming('意见反馈');

import { coming } from '#/core/ComingScreen';

export default coming('医生登录');

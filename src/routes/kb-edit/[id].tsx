import { coming } from '#/core/ComingScreen';

export default coming('编辑知识');

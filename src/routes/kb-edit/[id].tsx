import { coming } from '#/core/shell/ComingScreen';

export default coming('编辑知识');

import { coming } from '#/core/shell/ComingScreen';

export default coming('问答记录');

import { coming } from '#/core/ComingScreen';

export default coming('问答记录');

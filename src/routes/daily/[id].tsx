import { coming } from '#/core/ComingScreen';

export default coming('每日知识点');

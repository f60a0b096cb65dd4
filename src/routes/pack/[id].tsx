import { coming } from '#/core/ComingScreen';

export default coming('班次包');

import { coming } from '#/core/ComingScreen';

export default coming('总览');

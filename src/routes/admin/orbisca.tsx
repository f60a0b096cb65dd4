import { coming } from '#/core/ComingScreen';

export default coming('Orbisca');

import { coming } from '#/core/ComingScreen';

export default coming('问答存档');

export { applyOta, checkAll, openPrompt, type UpdateState } from './appUpdate';
export { UpdatePrompt, useAppUpdate } from './UpdatePrompt';

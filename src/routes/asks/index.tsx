export { Asks as default } from '#/agents/archive/Asks';

export { AskRecord as default } from '#/agents/archive/AskRecord';

export { AgentsTab as default } from '#/agents/AgentsTab';

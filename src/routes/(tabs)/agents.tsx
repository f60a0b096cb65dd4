export { AgentsTab as default } from '#/agents/screens/AgentsTab';

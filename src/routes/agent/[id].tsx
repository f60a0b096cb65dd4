export { AgentScreen as default } from '#/agents/screens/AgentScreen';

export { Agents as default } from '#/agents/screens/home/Agents';

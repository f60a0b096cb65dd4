export { AdminAgents as default } from '#/console/agents/AdminAgents';

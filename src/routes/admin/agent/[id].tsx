export { AdminAgent as default } from '#/console/agents/AdminAgent';

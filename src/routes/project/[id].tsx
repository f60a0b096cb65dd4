export { ProjectScreen as default } from '#/workbench/projects/ProjectScreen';

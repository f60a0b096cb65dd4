export { Duty as default } from '#/workbench/home/Duty';

export { Labs as default } from '#/content/labs/LabsTab';

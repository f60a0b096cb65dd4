export { Labs as default } from '#/tools/browse/LabsTab';

export { Labs as default } from '#/clinical/browse/LabsTab';

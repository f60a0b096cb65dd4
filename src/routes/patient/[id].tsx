export { PatientScreen as default } from '#/workbench/patients/PatientScreen';

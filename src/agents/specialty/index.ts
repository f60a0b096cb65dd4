export type { Specialty } from './specialty';
export { useSpecialty } from './useSpecialty';

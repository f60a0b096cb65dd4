export type { ArchiveRecord } from './record';
export { searchArchive } from './search';
export { useArchive } from './useArchive';
